import type { Node } from '@/engine';
import { Excel } from '@/excel';
import { MAX_BULLETS } from '@/side/MiNiGame47/Game47Hero';
import { MiNiGame47 } from '@/side/MiNiGame47/MiNiGame47';
import { sideRow } from '../sideRow';

const LAST_WAVE = 78;
/** By then all thirteen lines of the wave are on the field. */
const MARCH_SECONDS = 21.5;

const gameOf = (root: Node) => root.getComponent(MiNiGame47)!;

export default sideRow('the boss-phase shooter: 400 bullets a second beside the largest wave', {
  game: 'boss',
  async prepare(round) {
    const { hero, waves, hostNode, drone, bossNode } = gameOf(round.root);
    bossNode.closeAtk();
    waves.begin([Excel.zhibodabossbc(LAST_WAVE)!]);
    await round.play(MARCH_SECONDS);
    waves.unscheduleAll();
    drone.launch();
    hero.bullectCount = MAX_BULLETS;
    hero.volley.interval = 0;
    // The stream grazes the wave, so that minions take hits while most bullets fly the whole way.
    hero.node.x = 270;
    hostNode.x = -150;
    const places = hostNode.children.map((node) => [node, node.y] as const);
    return () => places.forEach(([node, y]) => (node.y = y));
  },
  load: {
    bullets: [(root) => gameOf(root).bullectNode.children.length, 300],
    minions: [(root) => gameOf(root).hostNode.children.length, 65],
  },
});
