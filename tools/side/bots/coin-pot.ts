import type { Node } from '@/engine';
import { roleOf } from '@/side/MiNiGame32/mergeRules';
import { MiNiGame32 } from '@/side/MiNiGame32/MiNiGame32';
import { potBot } from '../potBot';

const MERGE_SIZE = 3;
/** Every survivor deals the same damage to the gate, so the bot merges only the roles that would not survive. */
const MAX_MERGED_STAR = 2;

function choose(game: MiNiGame32): Node | null {
  if (game.fightState || !game.canFight) return null;
  if (game.coin >= Number(game.saleCoinLab.string)) return game.node.find('saleBtn');
  const { roleIds } = game.pot;
  if (roleIds.length === MERGE_SIZE) return game.node.find('mergeBtn');
  if (roleIds.length > 0) return game.iconOf(roleIds[0]).node;
  const weak = [...game.daoJuMap.values()].find(
    ({ id, haveNum }) => haveNum >= MERGE_SIZE && roleOf(id).Starlevel <= MAX_MERGED_STAR,
  );
  return weak?.node ?? game.fightNode;
}

export default potBot('MiNiGame32', (root) => root.getComponent(MiNiGame32)!, choose);
