/* Sets up turn-based modes for tests. Call `useSideStage()` at the top of the test file. */
import type { ComponentType, Node, Point } from '@/engine';
import type { IconMode } from '@/side/lunPanGame/icons/IconMode';
import { recordOf } from '@/side/lunPanGame/icons/LunPanBulletData';
import type { Slot } from '@/side/lunPanGame/icons/Slot';
import { Round } from '../../tools/side/Round';
import { modeOf } from '../../tools/side/turns/wheelBot';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';

/** A level of a basic bullet, or a bullet table's row id with a level. */
export type Item = number | { readonly id: number; readonly level: number };

/** Starts a game and waits for its first deal. The tray is then emptied. */
export async function firstTurn<T extends IconMode>(game: string, type?: ComponentType<T>, seed = 1) {
  const round = await Round.begin({ game, seed, idle: true });
  const mode = (type ? round.root.getComponent(type)! : modeOf(round.root)) as T;
  await until(() => mode.tray.isOpen);
  await deal(mode);
  return { round, mode };
}

/** Replaces the tray's icons, and returns their nodes once they lie still. */
export async function deal(mode: IconMode, ...items: Item[]): Promise<Node[]> {
  const rows = mode['dealer']['rows'];
  const records = items.map((item) => {
    const { id, level } = typeof item === 'number' ? { id: 1, level: item } : item;
    return { ...recordOf(rows.find((row) => row.id === id)!), level };
  });
  mode.tray.close();
  mode.tray.deal(records);
  await wait(0.3);
  return mode.tray.icons.map(({ node }) => node);
}

export async function drag(from: Node, to: Node | Point): Promise<void> {
  const finger = new Finger();
  await finger.down(from);
  await finger.move(to);
  await finger.up();
  await wait(0.3);
}

export async function load(mode: IconMode, slot: Slot, item: Item): Promise<void> {
  const [icon] = await deal(mode, item);
  await drag(icon, slot.node);
}

export const launch = (mode: IconMode): Promise<void> => tap(mode.auto_ui.openGameBtn.node);

export const levelsOn = (slots: readonly Slot[]): number[] =>
  slots.map(({ icon }) => icon?.bulletData.level ?? 0);
export const levelsInTray = ({ tray }: IconMode): number[] => tray.icons.map((icon) => icon.bulletData.level);
export const segmentHps = ({ chain }: IconMode): number[] => chain.segments.live.map(({ hp }) => hp);

/** Makes the live segments too tough to die. Returns a function that reads the damage each has taken since. */
export function toughen(mode: IconMode): () => number[] {
  const hp = 1e6;
  const segments = [...mode.chain.segments.live];
  for (const segment of segments) segment.hp = hp;
  return () => segments.map((segment) => hp - segment.hp);
}

export const total = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0);
