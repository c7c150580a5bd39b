import type { Node } from '@/engine';
import { roleOf } from '@/MiNiGame32/mergeRules';
import { MiNiGame32 } from '@/MiNiGame32/MiNiGame32';
import { potBot } from '../potBot';

const PRICE = 10;
const MERGE_SIZE = 3;
/** Roles this many stars below the strongest enemy would only die, so the bot merges them. */
const OUTCLASSED_BY = Number(globalThis.process?.env.OUT ?? 2);

function choose(game: MiNiGame32): Node | null {
  if (game.fightState || !game.canFight) return null;
  if (game.coin >= PRICE) return game.node.find('saleBtn');
  const { roleIds } = game.pot;
  if (roleIds.length === MERGE_SIZE) return game.node.find('mergeBtn');
  if (roleIds.length > 0) return game.iconOf(roleIds[0]).node;
  const topStar = Math.max(...[...game.otherShan.units.members].map((unit) => unit.playerData.Starlevel));
  const weak = [...game.daoJuMap.values()].find(
    ({ id, haveNum }) => haveNum >= MERGE_SIZE && roleOf(id).Starlevel <= topStar - OUTCLASSED_BY,
  );
  return weak?.node ?? game.fightNode;
}

export default potBot('MiNiGame32', (root) => root.getComponent(MiNiGame32)!, choose);
