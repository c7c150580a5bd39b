/* The drawing of real battles, measured in a page. */
import { changes } from '@/engine/changes';
import { Digits, type Node } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import { breathe, middle, sentBy, timed } from './canvas';
import { PlainScene } from './plain';
import { FULL, Siege, USUAL, type SiegeSize } from './Siege';

const WARM_UP = 240;
const ROUNDS = 200;
const FAR_AWAY = 10_000;

/** With all its pictures, and code that has run for a while. */
async function warmSiege(size: SiegeSize, draw: () => void): Promise<Siege> {
  const siege = await Siege.begin(size);
  for (let i = 0; i < WARM_UP; i++) {
    await siege.play();
    draw();
    await Promise.all([pagesArrived(), document.fonts.ready, breathe()]);
  }
  return siege;
}

/** Answers how many numbers below the node read differently since it was last asked. */
function watchNumbers(root: Node): () => number {
  const before = new Map<Digits, string>();
  return () =>
    root.getComponentsInChildren(Digits).filter((digits) => {
      const isNew = before.get(digits) !== digits.string;
      before.set(digits, digits.string);
      return isNew;
    }).length;
}

/** Milliseconds a picture. The two scenes take turns, so that whatever else happens hits both. */
export async function drawFullBattle(draw: () => void) {
  const siege = await warmSiege(FULL, draw);
  const { field, node: screen } = siege.fight.screen;
  const yardstick = await PlainScene.open(siege.bodies + FULL.bullets, siege.labels + siege.numbers);
  const changedNumbers = watchNumbers(screen);
  const times = { ours: [] as number[], plain: [] as number[] };
  for (let i = -WARM_UP / 2; i < ROUNDS; i++) {
    await siege.play();
    yardstick.move(changedNumbers());
    const ours = timed(draw);
    await breathe();
    const plain = timed(() => yardstick.draw());
    await breathe();
    if (i < 0) continue;
    times.ours.push(ours);
    times.plain.push(plain);
  }
  const again = () => {
    changes.any = true;
    draw();
  };
  const sent = { ours: sentBy(again), plain: sentBy(() => yardstick.draw()) };

  field.node.x += FAR_AWAY;
  const away: number[] = [];
  for (let i = 0; i < ROUNDS / 2; i++) {
    await siege.play();
    away.push(timed(draw));
    await breathe();
  }
  const sentAway = sentBy(again);
  field.node.active = false;
  const unseen = sentAway.quads - sentBy(again).quads;
  return { ours: middle(times.ours), plain: middle(times.plain), sent, away: middle(away), unseen };
}

/** Starts a usual battle. The two returned functions play frames of it or of its plain PixiJS baseline. */
export async function usualBattle(draw: () => void) {
  const siege = await warmSiege(USUAL, draw);
  const baseline = await PlainScene.open(siege.bodies + USUAL.bullets, siege.labels + siege.numbers);
  const changedNumbers = watchNumbers(siege.fight.screen.node);
  let changesPerFrame = 0;

  /** Milliseconds per frame and per update, and the mean number of bullets. */
  async function playOurs(count: number) {
    const times = { update: [] as number[], frame: [] as number[] };
    let bullets = 0;
    let changed = 0;
    for (let i = 0; i < count; i++) {
      siege.steer();
      const start = performance.now();
      await siege.update();
      times.update.push(performance.now() - start);
      draw();
      times.frame.push(performance.now() - start);
      bullets += siege.bullets / count;
      changed += changedNumbers();
      await breathe();
    }
    changesPerFrame = Math.round(changed / count);
    return { update: middle(times.update), frame: middle(times.frame), bullets };
  }

  /** Milliseconds per frame. As many numbers change as did in the battle's last round. */
  async function playPlain(count: number): Promise<number> {
    const times: number[] = [];
    for (let i = 0; i < count; i++) {
      times.push(
        timed(() => {
          baseline.move(changesPerFrame);
          baseline.draw();
        }),
      );
      await breathe();
    }
    return middle(times);
  }

  return { playOurs, playPlain };
}
