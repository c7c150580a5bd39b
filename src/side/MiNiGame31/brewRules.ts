import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel, type Row } from '@/excel';
import { drawId, tally } from '@/side/MiNiGameCommon/pot/roles';

export type PropRole = Row<'zhibohechengguaiwu'>;

export const POT_SIZE = 6;
/** A brew of at least this many kinds of props may give a rare role. */
export const KINDS_FOR_RARE = 5;
/** No prop brews these roles. */
const RARE_ROLE_IDS = [9, 10];

export const roleOf = (id: number): PropRole => Excel.zhibohechengguaiwu(id)!;

const settings = () => Excel.zhibohecheng(1)!;
const rollPercent = () => 100 * random.next();

/** The role that a full pot brews. The more of a prop it holds, the likelier that prop's role is. */
export function brew(propIds: readonly number[]): PropRole {
  const counts = tally(propIds);
  if (counts.size >= KINDS_FOR_RARE && rollPercent() < settings().Rareprobability)
    return roleOf(ArrayUtils.randomArrayOne(RARE_ROLE_IDS)!);
  const propId = [...counts.keys()][ArrayUtils.getWeightRandom([...counts.values()])];
  return roleOf(Excel.zhibohechengdaoju(propId)!.MosterId);
}

/** The id of the prop that a dying enemy drops, if any. */
export const rollDrop = ({ weight2 }: Row<'zhibohechengquanzhong'>): number | null =>
  rollPercent() > settings().Dropprobability ? null : drawId(weight2);
