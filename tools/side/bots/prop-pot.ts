/*
 * Picks the next node to tap in the brewing game, one prop at a time, and hands that choice to
 * potBot.
 */
import type { Node } from '@/engine';
import { Excel } from '@/excel';
import { KINDS_FOR_RARE, POT_SIZE, roleOf } from '@/side/MiNiGame31/brewRules';
import { MiNiGame31 } from '@/side/MiNiGame31/MiNiGame31';
import type { StockIcon } from '@/side/MiNiGameCommon/pot/StockIcon';
import { potBot } from '../potBot';

const starOf = ({ id }: StockIcon) => roleOf(Excel.zhibohechengdaoju(id)!.MosterId).Starlevel;

/** Brews as long as the props last: five kinds for the chance of a rare role, and otherwise the best props. */
function choose(game: MiNiGame31): Node | null {
  if (game.mgr.isFighting || game.isBrewing) return null;
  const inPot = game.pot.propIds;
  const held = [...game.daoJuMap.values()]
    .filter(({ haveNum }) => haveNum > 0)
    .sort((a, b) => starOf(b) - starOf(a));
  // Props already in the pot count too, so a started pot is still filled if the rest suffices.
  if (held.reduce((sum, { haveNum }) => sum + haveNum, inPot.length) < POT_SIZE) return game.fightNode;
  const kinds = new Set(inPot).size;
  const unused = held.filter(({ id }) => !inPot.includes(id));
  // With 2 kinds in the pot and 5 needed, at least 3 unused kinds must be held; otherwise the best
  // star wins.
  const needsNewKind = kinds < KINDS_FOR_RARE && kinds + unused.length >= KINDS_FOR_RARE;
  return (needsNewKind ? unused : held)[0].node;
}

export default potBot('MiNiGame31', (root) => root.getComponent(MiNiGame31)!, choose);
