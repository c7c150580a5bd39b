/* Measures the rendering of real battles in the browser. */
import { changes } from '@/engine/changes';
import { Digits, type Node } from '@/engine';
import { pagesArrived } from '@/engine/draw/textures';
import { gpuIdle, trimmedMean, countDraws, timed } from './canvas';
import { PlainScene } from './plain';
import { FULL, StressBattle, USUAL, type BattleLoad } from './StressBattle';

const WARM_UP = 240;
const ROUNDS = 200;
const FAR_AWAY = 10_000;

/** Starts a battle and plays it until its textures are loaded and its code is optimised. */
async function warmBattle(size: BattleLoad, draw: () => void): Promise<StressBattle> {
  const battle = await StressBattle.begin(size);
  for (let i = 0; i < WARM_UP; i++) {
    await battle.play();
    draw();
    await Promise.all([pagesArrived(), document.fonts.ready]);
    await gpuIdle();
  }
  return battle;
}

/** Returns a function that counts the number labels under `root` that changed since its last call. */
function watchNumbers(root: Node): () => number {
  const before = new Map<Digits, string>();
  // Allocates nothing, because the garbage would be collected during the measured frames.
  const countBelow = ({ components, children }: Node): number => {
    let changed = 0;
    for (const one of components) {
      if (!(one instanceof Digits) || before.get(one) === one.string) continue;
      before.set(one, one.string);
      changed++;
    }
    for (const child of children) changed += countBelow(child);
    return changed;
  };
  return () => countBelow(root);
}

/** Milliseconds per frame. The two scenes alternate, so that background load affects both alike. */
export async function drawFullBattle(draw: () => void) {
  const battle = await warmBattle(FULL, draw);
  const { field, node: screen } = battle.fight.screen;
  const baseline = await PlainScene.open(battle.bodies + FULL.bullets, battle.labels + battle.numbers);
  const changedNumbers = watchNumbers(screen);
  const times = { ours: [] as number[], plain: [] as number[] };
  for (let i = -WARM_UP / 2; i < ROUNDS; i++) {
    await battle.play();
    baseline.move(changedNumbers());
    const ours = timed(draw);
    await gpuIdle();
    const plain = timed(() => baseline.draw());
    await gpuIdle();
    if (i < 0) continue;
    times.ours.push(ours);
    times.plain.push(plain);
  }
  const again = () => {
    changes.any = true;
    draw();
  };
  const sent = { ours: countDraws(again), plain: countDraws(() => baseline.draw()) };

  field.node.x += FAR_AWAY;
  const away: number[] = [];
  for (let i = 0; i < ROUNDS / 2; i++) {
    await battle.play();
    away.push(timed(draw));
    await gpuIdle();
  }
  const sentAway = countDraws(again);
  field.node.active = false;
  const unseen = sentAway.quads - countDraws(again).quads;
  return {
    ours: trimmedMean(times.ours),
    plain: trimmedMean(times.plain),
    sent,
    away: trimmedMean(away),
    unseen,
  };
}

/** Starts a usual battle. The two returned functions play frames of it or of its plain PixiJS baseline. */
export async function usualBattle(draw: () => void) {
  const battle = await warmBattle(USUAL, draw);
  const baseline = await PlainScene.open(battle.bodies + USUAL.bullets, battle.labels + battle.numbers);
  const changedNumbers = watchNumbers(battle.fight.screen.node);
  let changesPerFrame = 0;

  /** Milliseconds per frame and per update, and the mean number of bullets. */
  async function playOurs(count: number) {
    const times = { update: [] as number[], frame: [] as number[] };
    let bullets = 0;
    let changed = 0;
    for (let i = 0; i < count; i++) {
      battle.steer();
      const start = performance.now();
      await battle.update();
      times.update.push(performance.now() - start);
      draw();
      times.frame.push(performance.now() - start);
      bullets += battle.bullets / count;
      changed += changedNumbers();
      await gpuIdle();
    }
    changesPerFrame = Math.round(changed / count);
    return { update: trimmedMean(times.update), frame: trimmedMean(times.frame), bullets };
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
      await gpuIdle();
    }
    return trimmedMean(times);
  }

  return { playOurs, playPlain };
}
