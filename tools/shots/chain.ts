import { Graphics, JsonAsset, loadBundle, Node, Sprite, step, view, type Point } from '@/engine';
import { openStage } from '@/engine/draw/stage';
import { HurtType } from '@/battle/Const_Game';
import { Arena } from '../../tests/battle/arena';

/** A chain of the first level on its path: some segments are hit, one has just died. `?t=` goes on by updates. */
const wanted = new URLSearchParams(location.search);
view.setPage(innerWidth * devicePixelRatio, innerHeight * devicePixelRatio);
const arena = await Arena.open();
const game = (await loadBundle('game'))!;
const loading = game.load('pathConfig/level1', JsonAsset);
await step();
const [path] = Object.values((await loading)!.json as Record<string, Point[]>);

const floor = arena.root.addChild(new Node('floor'));
floor.addComponent(Sprite).path = 'game/res/bg/bg1';
const lane = arena.root.addChild(new Node('lane')).addComponent(Graphics);
lane.shapes = [
  { kind: 'path', points: path, closed: false, paint: { line: '#FFFFFF', width: 100, alpha: 0.22 } },
  { kind: 'path', points: path, closed: false, paint: { line: '#2C9A9E', width: 88, alpha: 0.36 } },
];

const chain = await arena.add({
  segments: 70,
  bodies: 6,
  hp: 64,
  speed: 12,
  boxes: [1, 1, 2, 1, 3, 1, 4],
  path,
});
await arena.run(9999, () => chain.head!.moveIndex > 70);
chain.dragoninfo.bodyspeed = 1.6;
arena.each = () => {
  chain.head!.setAni('zou');
  chain.head!.lockPlayer();
};
const draw = await openStage(document.querySelector('canvas')!);
await arena.run(30);
const { fenduanObject: segments } = chain;
const hit = (i: number, harm: number, kind: HurtType) => {
  Object.assign(arena.needle, { harm, kind });
  segments[i].onBeHit(arena.needle.node);
};
hit(2, 900, HurtType.normal);
await arena.run(Number(wanted.get('t') ?? 12));
if (!wanted.has('calm')) {
  hit(0, 20, HurtType.normal);
  hit(1, 46, HurtType.critical);
  hit(3, 25, HurtType.burn);
}
await arena.run(Number(wanted.get('u') ?? 12));
async function refresh(): Promise<void> {
  if (wanted.has('live')) await arena.run(1);
  draw();
  document.title = 'ready';
  requestAnimationFrame(() => void refresh());
}
void refresh();
