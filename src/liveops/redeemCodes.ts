/* Redeem codes, from the table "duihuanma". Each pays once per player. */
import { CommonUtils } from '@/core/CommonUtils';
import { GameConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { User } from '@/core/User';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, withUsableShards, type Reward } from '@/save/rewards';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';

type Code = Row<'duihuanma'>;

export type Redemption =
  | { readonly refusal: string }
  | { readonly reward: Reward; readonly weapons: number[] };

/** An award id above one of these offsets stands for a weapon or a paid offer instead of an item. */
const WEAPON_OFFSET = 100_000;
const OFFER_OFFSET = 200_000;

const isForPlayer = ({ forID }: Code): boolean => !forID[0] || forID.includes(String(User.uId));

/** The expiry is a local time such as "2027-3-9 18:00:00". A code without one never expires. */
function hasExpired({ duihuantime }: Code): boolean {
  if (!duihuantime) return false;
  const [year, month, day, ...time] = duihuantime.split(/[- :]/).map(Number);
  return CommonUtils.GetCurrTimeCount() > new Date(year, month - 1, day, ...time).getTime();
}

const isGMCode = (text: string): boolean =>
  GameGlobalVariable.config.isCanGMCode === 1 && text === GameConfig.appConfig?.GMCode;

/** Returns what was granted, or the message for a code that changes nothing. Paid offers show themselves. */
export function redeem(input: string): Redemption {
  const text = input.trim();
  if (!text) return { refusal: '不能为空' };
  const code = [...Excel.duihuanma_all.values()].find(({ duihuanmahao }) => duihuanmahao === text);
  if (!code && isGMCode(text)) {
    User.SetWhiteList(true);
    return { reward: [], weapons: [] };
  }
  if (!code || !isForPlayer(code)) return { refusal: '兑换码不存在' };
  const record = `${code.id}${text}`;
  if (HallMgr.isDuiHuan(record)) return { refusal: '兑换码已使用' };
  if (hasExpired(code)) return { refusal: '兑换码已过期' };
  HallMgr.saveDuiHuanJiLu(record);
  return grant(code.duihuanaward);
}

function grant(awards: Code['duihuanaward']): Redemption {
  const idsAbove = (offset: number, limit = Infinity) =>
    awards.filter(([id]) => id > offset && id <= limit).map(([id]) => id - offset);
  const weapons = idsAbove(WEAPON_OFFSET, OFFER_OFFSET).filter((id) => Excel.dragonskill(id));
  for (const id of weapons) PlayerDataMgr.AddWeapon(id);
  PlayerShopMgr.GivePropByDuiHuanMa(idsAbove(OFFER_OFFSET));
  const items = rewardOf(awards.filter(([id]) => id <= WEAPON_OFFSET));
  return { reward: GetPropRewardByID(withUsableShards(items)), weapons };
}
