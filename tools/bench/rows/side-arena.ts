/*
 * Sets up a crowded arena fight and keeps it at full size. Preparation starts wave 49, delivers a
 * pack, adds both groups of units and plays five seconds. The function it returns restores the
 * health of those units, and the load entries count what is on the field.
 */
import { Excel } from '@/excel';
import { FIGHT_LINE_Y } from '@/side/MiNiGame44/Game44Enemy';
import { MiNiGame44 } from '@/side/MiNiGame44/MiNiGame44';
import { range } from '../../tables/rows';
import { sideRow } from '../sideRow';

const LAST_WAVE = 49;
const ENEMY_ROLES = [11, 12, 13, 14];
const DEFENDER_ROLES = [5, 9];

export default sideRow('the takeaway arena: 300 defenders against 80 enemies, with twelve spatulas at work', {
  game: 'arena',
  async prepare(round) {
    const game = round.root.getComponent(MiNiGame44)!;
    game.waves.startWave(LAST_WAVE);
    game.shop.curPackLevel = 2;
    game.deliver('pack');
    game.playerNode.node.setPosition(55, -400);
    // The remainder alternates the two roles: i = 1 gives role 9, i = 2 gives role 5.
    const defenders = range(1, 300).map((i) => game.createOwner(DEFENDER_ROLES[i % 2]));
    const enemies = range(1, 80).map((i) =>
      game.waves.createEnemy(Excel.waimaizhiwangjuese(ENEMY_ROLES[i % 4])!),
    );
    for (const { node } of enemies) node.y = FIGHT_LINE_Y;
    const units = [...defenders, ...enemies];
    const keepAlive = () => units.forEach((unit) => (unit.hp = Number.MAX_SAFE_INTEGER));
    // Needed here as well, since units could otherwise die during the five seconds below.
    keepAlive();
    await round.play(5);
    return keepAlive;
  },
  load: {
    defenders: [(root) => root.getComponent(MiNiGame44)!.ownerNode.children.length, 300],
    enemies: [(root) => root.getComponent(MiNiGame44)!.attackers.members.size, 80],
    bullets: [(root) => root.getComponent(MiNiGame44)!.bullectNode.children.length, 5],
  },
});
