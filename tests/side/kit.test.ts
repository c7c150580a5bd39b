/*
 * Checks the parts that the side games share: number formats, angles, depth order, dragging, timed
 * volleys, pooled effects, nearest-member search and fighters. Each test builds a small scene of
 * its own, moves simulated time on with wait or steps, and compares positions, counts or HP. The
 * pooled pieces share one manager named toy, and a prefab must be registered under that prefix
 * before it is played or spawned.
 */
import { describe, expect, test } from 'vitest';
import {
  Component,
  has,
  instantiate,
  loadBundle,
  loadedBundle,
  node,
  Node,
  openScene,
  part,
  point,
  random,
  Size,
  Skeleton,
  world,
  prefab,
} from '@/engine';
import '@/bundles';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { knifeRotate } from '@/side/MiNiGame44/knifeRotate';
import { AimedShot } from '@/side/MiNiGameCommon/AimedShot';
import { Crowd } from '@/side/MiNiGameCommon/Crowd';
import { updateZIndex } from '@/side/MiNiGameCommon/DepthOrder';
import { dragSideways } from '@/side/MiNiGameCommon/dragSideways';
import { EffectLayer } from '@/side/MiNiGameCommon/EffectLayer';
import { Fighter, type FighterStats, type Target } from '@/side/MiNiGameCommon/Fighter';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { MiNiGameMgr } from '@/side/MiNiGameCommon/MiNiGameMgr';
import { MiNiGameRoot } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { distance, makeAngle, rotateVector } from '@/side/MiNiGameCommon/vectors';
import { Volley } from '@/side/MiNiGameCommon/Volley';
import { skeletons } from '../../bundles/kit/figures';
import { effectPrefab, folkFigure, hitSpark, unitBar } from '../../bundles/kit/side';
import { Finger } from '../finger';
import { steps, until, wait } from '../time';

const figures = skeletons('toy', { unit: () => folkFigure({ kind: 'drop', hold: 'swab' }), spark: hitSpark });
/**
 * The name is the prefix for pooled prefabs: spawning shot takes from toy_shot, and playing spark
 * takes from toy_spark.
 */
const mgr = new MiNiGameMgr('toy');

function openField(): Node {
  const field = instantiate(prefab('field', { w: 750, h: 1334 }));
  openScene(field);
  return field;
}

// The unit is chosen before rounding, so 999,999 stays in thousands and reads 1000.0K. Numbers
// below a thousand get no decimals, NaN counts as 0, and beyond billions the number simply grows
// longer.
test.each([
  [0, 1, '0'],
  [NaN, 1, '0'],
  [999, 1, '999'],
  [-2500, 1, '-2.5K'],
  [999_999, 1, '1000.0K'],
  [800_000, 0, '800K'],
  [2_500_000, 1, '2.5M'],
  [5e16, 1, '50000000.0B'],
])('formatHit(%d, %d) is %s', (value, decimals, text) => expect(formatHit(value, decimals)).toBe(text));

// The angle runs from the second point to the first. Right is -90 and left is 90, and straight
// down comes out as -180, not 180.
test('angles count counter-clockwise from straight up', () => {
  expect([point(0, 5), point(5, 0), point(-5, 0), point(0, -5)].map((to) => makeAngle(to, point()))).toEqual([
    0, -90, 90, -180,
  ]);
  expect(distance(rotateVector(point(1, 0), 90), point(0, 1))).toBeCloseTo(0);
});

// The radius is the starting distance, 150 - 50 = 100. The moon is first seen above the hub and
// then moves clockwise, a quarter turn every 30 updates. The -0 is a tiny negative number after
// rounding.
test('a node can circle another from the start of the scene', async () => {
  const orbit = has(knifeRotate, { autoStart: true, target: part('hub') });
  const field = instantiate(prefab('field', {}, node('hub', { x: 50 }), node('moon', { x: 150 }, orbit)));
  openScene(field);
  const moon = field.getChildByName('moon')!;
  const places: string[] = [];
  for (await steps(1); places.length < 4; await steps(30))
    places.push(`${moon.x.toFixed()} ${moon.y.toFixed()}`);
  expect(places).toEqual(['50 100', '150 0', '50 -100', '-50 -0']);
});

// The bottom edge is y minus half the height: low -60, tall 0, short 0, high 20. Higher edges come
// first and are therefore drawn behind. The tie between tall and short keeps their given order.
test('depth order goes by the bottom edge, and keeps the order of equal ones', () => {
  const units = [
    ['low', -50, 20],
    ['tall', 50, 100],
    ['short', 10, 20],
    ['high', 30, 20],
  ] as const;
  const layer = instantiate(prefab('layer', {}, ...units.map(([name, y, h]) => node(name, { y, h }))));
  updateZIndex(layer);
  expect(layer.children.map(({ name }) => name)).toEqual(['high', 'tall', 'short', 'low']);
});

/**
 * The least a game can be: no data, no start step and no pooled prefabs. setPaused is public here
 * because the tests call it from outside.
 */
class Plain extends MiNiGameRoot {
  readonly mgr = new MiNiGameMgr('audio');
  protected override initData(): void {}
  protected override startGame(): void {}
  override setPaused(isPaused: boolean): void {
    super.setPaused(isPaused);
  }
}

async function beginPlain(): Promise<Plain> {
  // The load is not awaited directly. The loop below moves simulated time on until the bundle is
  // there, which has to be the case before the scene opens.
  void loadBundle('audio');
  await until(() => loadedBundle('audio'));
  openScene(instantiate(prefab('plain', {}, has(Plain))));
  const game = world.getComponentInChildren(Plain)!;
  await until(() => game.isReady, 10);
  return game;
}

test('a game without pooled prefabs starts', async () => void (await beginPlain()));

test('a game that is continued, paused and continued again within one update goes on', async () => {
  const game = await beginPlain();
  let ticks = 0;
  game.schedule(() => ticks++, 0.1);
  game.setPaused(true);
  await wait(1);
  expect(ticks).toBe(0);
  // There is no await between the three calls, so they fall within one update and the last one
  // must win. The timer must neither stay stopped nor be lost.
  for (const isPaused of [false, true, false]) game.setPaused(isPaused);
  await wait(1);
  // About ten ticks fit into the second, so the bound leaves room for the restart.
  expect(ticks).toBeGreaterThan(5);
});

// The squad follows the finger's total shift, and the bound is applied afterwards: 50 + 400 = 450
// is shown as 270, and going back 250 gives 200, not 20. The second finger changes nothing,
// whether it moves or lifts.
test('a drag is relative, stops at the bound and follows only its first finger', async () => {
  const field = openField();
  const squad = field.addChild(new Node());
  let isLocked = false;
  dragSideways(field, squad, { isLocked: () => isLocked });
  const first = await new Finger(1).down({ x: 100, y: 300 });
  const second = await new Finger(2).down({ x: 600, y: 300 });
  const positions = [];
  for (const move of [
    () => first.by(50, 80),
    () => second.by(-200, 0),
    () => second.up(),
    () => first.by(400, 0),
    () => first.by(-250, 0),
  ]) {
    await move();
    positions.push(squad.x);
  }
  expect(positions).toEqual([50, 50, 50, 270, 200]);
  // The lock is switched on in the middle of the drag, so it has to be asked on each move and not
  // just at touch-down.
  isLocked = true;
  await first.by(-100, 0);
  await first.up();
  expect(squad.x).toBe(200);
});

test('a new volley interval restarts the timer and respects the minimum', async () => {
  let shots = 0;
  const volley = new Volley(openField().addComponent(class extends Component {}), () => shots++, 0.02);
  volley.interval = 1;
  await wait(0.9);
  volley.interval = 0.5;
  // 1.35 seconds have passed since the first interval was set, but only 0.45 since the second. No
  // shot proves that the old timer is gone.
  await wait(0.45);
  expect(shots).toBe(0);
  // Zero is raised to the minimum of 0.02, which gives 50 shots in one second.
  volley.interval = 0;
  await wait(1);
  expect(shots).toBe(50);
});

test('effects beyond the limit are dropped, and the others return to their pool', async () => {
  NodePoolMgr.register('toy_spark', effectPrefab('spark', figures.spark), 0);
  const layer = openField().addChild(new Node());
  const effects = new EffectLayer(mgr, layer, 5);
  // 120 effects are asked for in total, and the 5 allowed ones fill up in the first update. The
  // rest are dropped and not queued, so the layer is empty once those have played.
  for (let update = 0; update < 6; update++) {
    for (let hit = 0; hit < 20; hit++) effects.play('spark', point());
    await steps(1);
  }
  expect(layer.children).toHaveLength(5);
  await wait(0.3);
  expect(layer.children).toEqual([]);
});

test('a crowd finds the same nearest member as a plain search, while members move, die and leave', async () => {
  const field = openField();
  // Rounding to whole numbers makes equal distances likely, so ties are tested as well.
  const anywhere = (spread: number) =>
    point(Math.round(random.next() * spread), Math.round(random.next() * spread));
  const crowd = new Crowd<{ node: Node; isDead: boolean }>();
  expect(crowd.nearest(point())).toBeNull();
  // A spread of 0 puts everyone on one spot, and 6 allows just 49 different spots for more members
  // than that. The last two rounds are wide, with a changed membership in between.
  for (const spread of [0, 6, 700, 700]) {
    for (let i = 0; i < 60; i++) crowd.add({ node: field.addChild(new Node()), isDead: false });
    for (const { node } of crowd.members) node.worldPosition = anywhere(spread);
    for (let i = 0; i < 50; i++) {
      // Every other search starts from a much wider area, often far outside the crowd.
      const from = anywhere(i % 2 ? spread : 2000);
      const living = [...crowd.members].filter(({ isDead }) => !isDead);
      // The sort is stable, so among equally near members the one added first is expected, and
      // nearest must settle ties the same way.
      const [expected] = living.sort((a, b) => distance(a.node.world, from) - distance(b.node.world, from));
      expect(crowd.nearest(from)).toBe(expected);
      // A dead member stays in the crowd and has to be passed over, while a removed one is gone.
      // Each third search changes nothing.
      if (i % 3 === 0) expected.isDead = true;
      else if (i % 3 === 1) crowd.remove(expected);
    }
    await steps(1);
  }
});

describe('a fighter', () => {
  class Unit extends Fighter {
    enemy: Target | null = null;
    isRanged = false;

    /**
     * Starts a new life with full HP. The tests use it for the first life and also to bring a
     * victim back while a shot is on its way.
     */
    enlist(stats: Partial<FighterStats> = {}): this {
      this.revive({ hp: 30, attack: 10, reach: 50, cooldown: 1, speed: 100, ...stats });
      return this;
    }

    /**
     * engage answers whether the enemy is in reach and handles the attack itself, so the unit
     * walks only when it says no.
     */
    override update(dt: number): void {
      if (!this.isDead && this.enemy && !this.engage(this.enemy, dt))
        this.walkTowards(this.enemy.node.world, dt);
    }

    /**
     * Called when an attack reaches its blow. A ranged unit does no damage here: it sends off a
     * shot that carries the damage to the target.
     */
    protected override strike(target: Target): void {
      if (!this.isRanged) return target.onHit(this.stats.attack);
      const shot = mgr.spawn('shot', this.node.parent!, this.node.x, this.node.y);
      shot.getComponent(AimedShot)!.launch({ mgr, target, damage: this.stats.attack, speed: 300 });
    }

    protected override onGone(): void {
      this.node.removeFromParent();
    }
  }

  const unit = prefab(
    'unit',
    { w: 40, h: 40 },
    has(Unit),
    node('MosterSp', {}, has(Skeleton, { data: figures.unit })),
    unitBar('ProgressBarNode', 'enemy'),
  );

  // Puts two units 300 apart. Only the attacker is given an enemy, so the victim stands still and
  // does not fight back.
  function duel(stats?: Partial<FighterStats>): [attacker: Unit, victim: Unit] {
    const field = openField();
    const [attacker, victim] = [0, 300].map((x) => {
      const one = field.addChild(instantiate(unit));
      one.x = x;
      return one.getComponent(Unit)!.enlist(stats);
    });
    attacker.enemy = victim;
    return [attacker, victim];
  }

  test('walks into reach, then lands a blow at the end of each attack until the enemy is gone', async () => {
    const [attacker, victim] = duel();
    // The walk covers 300 - 50 = 250 at 100 per second and takes 2.5 seconds. At 2.9 the first
    // attack is still under way, so the victim has its 30 HP.
    await wait(2.9);
    expect([Math.round(attacker.node.x / 10), attacker.MosterSp.node.scaleX, victim.hp]).toEqual([
      25, -1, 30,
    ]);
    await wait(0.2);
    const widths = () =>
      ['Bar', 'blood_bai'].map((name) => victim.node.find(name)!.getComponent(Size)!.width);
    // The bar is 48 wide when full, and 20 of 30 HP gives 32. The second strip still shows the old
    // width and catches up within the next 0.3 seconds.
    expect([victim.hp, widths()]).toEqual([20, [32, 48]]);
    await wait(0.3);
    expect(widths()).toEqual([32, 32]);
    await wait(3.5);
    expect([victim.hp, victim.node.isDescendantOf(world)]).toEqual([0, false]);
  });

  test.each([
    ['hits a target that has walked on', (victim: Unit) => (victim.node.y = 200), 20],
    ["misses a target's next life", (victim: Unit) => victim.enlist(), 30],
  ])('fires a shot that %s', async (_, meanwhile, hp) => {
    // Both rows of the table share the pool registry, so the prefab is registered just once.
    if (!NodePoolMgr.has('toy_shot'))
      NodePoolMgr.register('toy_shot', prefab('shot', { w: 10, h: 10 }, has(AimedShot)));
    // A reach of 400 covers the whole distance, so the attacker fires from where it stands.
    const [attacker, victim] = duel({ reach: 400 });
    attacker.isRanged = true;
    await wait(1.7);
    // Without an enemy no further shot is fired, so the final HP shows the effect of a single one:
    // 30 - 10 = 20 for a hit, or an untouched 30 for the new life.
    attacker.enemy = null;
    meanwhile(victim);
    await wait(1.5);
    expect([victim.hp, victim.node.parent!.find('shot')]).toEqual([hp, null]);
  });
});
