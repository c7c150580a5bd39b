/* The checks that every side game and dungeon mode must pass. They play it with its bot from tools/side/bots. */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Button, clock, Emitter, frames, physics, sound, Text, world, type Node } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResLoader } from '@/core/ResLoader';
import { AudioMgr } from '@/ui/AudioMgr';
import { UIManager } from '@/ui/UIManager';
import { SideResultPopup } from '@/liveops/hub/SideResultPopup';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { clearStage, loadGame } from '../../tools/battle/stage';
import { playRound } from '../../tools/side/playRound';
import { Round } from '../../tools/side/Round';
import { botOf } from '../../tools/side/SideBot';
import { seeded } from '../../tools/art/side/shapes';
import { press } from '../battle/popupStage';
import { seen } from '../eyes';
import { until, wait } from '../time';

export interface SideChecks {
  /** How long the bot plays between random pauses, in total. The game is then left to be lost. */
  readonly pausedSeconds?: number;
  /** False for a game that never ends, or can be won, without a touch. */
  readonly idleLoses?: boolean;
}

const TIMEOUT_MS = 300_000;
const MAX_ROUND_SECONDS = 900;
const PAUSES = 7;
/** This pool belongs to the scene, not to a game. */
const TAP_EFFECT_POOL = 'clickEffectNode';

/** Call once at the top of a test file that uses `Round`. Every test starts on an empty stage. */
export function useSideStage(): void {
  beforeAll(loadGame, TIMEOUT_MS);
  beforeEach(async () => {
    vi.restoreAllMocks();
    await clearStage();
  });
}

const descendants = (node: Node): Node[] => [node, ...node.children.flatMap(descendants)];

/** The names and texts of everything that is visible. */
const contents = (root: Node): string[] =>
  descendants(root)
    .filter((node) => node.activeInTree)
    .map((node) => `${node.name} ${node.getComponent(Text)?.string ?? ''}`);

/** Whatever a game could leave behind. */
function footprint() {
  const listeners = Object.values(EventMgr).find((field) => field instanceof Emitter)!['lists'];
  return {
    nodes: descendants(world).length,
    listeners: [...listeners.values()].flat().length,
    pooled: [...NodePoolMgr['_pool']]
      .filter(([name]) => name !== TAP_EFFECT_POOL)
      .map(([name, { idle }]) => `${name} ${idle.length}`)
      .sort(),
  };
}

/** The progress, and the place and text of every visible node. */
const stateOf = ({ root, progress }: Round): string[] => [
  `progress ${progress}`,
  ...descendants(root)
    .filter((node) => node.activeInTree)
    .map((node) => {
      const { name, x, y, scaleX, scaleY, angle } = node;
      return [name, x, y, scaleX, scaleY, angle, node.getComponent(Text)?.string ?? ''].join(' ');
    }),
];

const settings = () => ({ ...physics, frameRate: frames.rate });
const resultPopups = () => UIManager.getAllViews().filter((view) => view instanceof SideResultPopup);

/** Opens the pause popup every few seconds. A tap on the button is lost while another popup covers it. */
async function playWithPauses(round: Round, seconds: number): Promise<void> {
  const next = seeded(7919);
  let pauses = 0;
  while (round.seconds < seconds && !round.result) {
    await round.play(0.5 + next() * 4);
    const button = seen('pauseBtn', round.root);
    if (!button || round.result) continue;
    round.hand.tap(button);
    await wait(0.3 + next() * 3);
    if (!seen('exitBtn')) continue;
    pauses++;
    await press('closeBtn');
  }
  expect(pauses).toBeGreaterThan(2);
}

/**
 * Leaves the pause popup open for a while, unless the game is waiting for a choice anyway. Both its opening and its
 * closing take place between two updates.
 */
async function interrupt({ root }: Round, seconds: number): Promise<void> {
  const game = root.getComponent(MiNiGameRoot)!;
  if (game.mgr.isHalted) return;
  game.gamePause();
  await wait(seconds);
  seen('closeBtn')!.getComponent(Button)!['click']();
}

/** Declares the shared tests for a game, by its name in `npm run side`. */
export function checkSideGame(game: string, checks: SideChecks = {}): void {
  const { pausedSeconds = 60, idleLoses = true } = checks;
  const options = { game, seed: 3 };
  const { entrance } = botOf(game);
  const isHubGame = 'hub' in entrance;

  describe(`${game}, like every side game,`, { timeout: TIMEOUT_MS }, () => {
    useSideStage();

    if (idleLoses) {
      test('is lost without a touch, the same way for the same seed', async () => {
        const outcome = await playRound({ ...options, idle: true });
        expect(outcome).toMatchObject({ result: 'fail', problems: [] });
        expect(await playRound({ ...options, idle: true })).toEqual(outcome);
      });
    }

    test('starts the same way when its prefabs take three seconds longer', async () => {
      const opening = async () => {
        await clearStage();
        const round = await Round.begin(options);
        await round.play(12);
        return [round.progress, ...contents(round.root)];
      };
      const usual = await opening();
      const loadDir = ResLoader.loadDir.bind(ResLoader);
      vi.spyOn(ResLoader, 'loadDir').mockImplementation(async (...args) => {
        await clock.delay(3000);
        return loadDir(...args);
      });
      expect(await opening()).toEqual(usual);
    });

    test('stands still while a failed download covers the screen', async () => {
      const round = await Round.begin(options);
      await round.play(12);
      vi.spyOn(Downloads, 'isBlocking', 'get').mockReturnValue(true);
      await wait(1.5);
      const before = stateOf(round);
      await wait(20);
      expect(stateOf(round)).toEqual(before);
    });

    test('goes on after a pause as if there had been none', async () => {
      const play = async (hasPauses: boolean) => {
        await clearStage();
        const round = await Round.begin(options);
        for (let i = 0; i < PAUSES; i++) {
          await round.play(pausedSeconds / PAUSES);
          if (hasPauses) await interrupt(round, 40);
        }
        await round.play(5);
        return stateOf(round);
      };
      expect(await play(true)).toEqual(await play(false));
    });

    test('can be paused at any moment, and shows one result', async () => {
      const round = await Round.begin(options);
      await playWithPauses(round, pausedSeconds);
      if (!idleLoses) return;
      round.hand.up();
      await until(() => round.result, MAX_ROUND_SECONDS);
      const open = vi.spyOn(UIManager, 'open');
      await wait(15);
      expect([resultPopups().length, open.mock.calls]).toEqual([1, []]);
    });

    if (isHubGame) {
      test('plays its music in each of ten replays, and leaves nothing behind', async () => {
        await AudioMgr.init();
        const before = settings();
        let round = await Round.begin(options);
        const footprints = [];
        for (let replay = 0; replay < 10; replay++) {
          await round.play(10);
          round.hand.up();
          round = await round.replay();
          await wait(0.5);
          expect(sound.musicPlays && sound.music?.name).toMatch(/bgm/);
          footprints.push(footprint());
        }
        expect(footprints.at(-1)).toEqual(footprints[0]);
        EventMgr.dispatchEvent(EVENT_TYPE.Game0_Back);
        expect([settings(), footprint().pooled]).toEqual([before, []]);
        // A screen that is still opening would hold up the next test's.
        await until(() => UIManager.getViewByName('home', 'UI_Hall'));
      });
    } else {
      test('leaves nothing behind after ten runs', async () => {
        const before = settings();
        const footprints = [];
        for (let run = 0; run < 10; run++) {
          const round = await Round.begin(options);
          await round.play(10);
          round.hand.up();
          UIManager.closeAll();
          await wait(1);
          footprints.push(footprint());
        }
        expect([footprints.at(-1), settings()]).toEqual([footprints[0], before]);
      });
    }
  });
}
