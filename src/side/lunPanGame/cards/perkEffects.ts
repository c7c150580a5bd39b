/*
 * Turns an opened perk into a change of the battle's state. `applyPerk` looks the perk up by name
 * and passes its amount to one effect, which alters either the player's loadout or the chain. A
 * name without an entry throws.
 */
import { clamp } from '@/side/MiNiGameCommon/vectors';
import type { ScratchCardGame_TestDragon } from '../chain/ScratchCardGame_TestDragon';
import type { Loadout } from './Loadout';
import { RAGE_PERK, SKILL_PERK, type Perk } from './perks';
import type { CardRules } from './rules';

export interface PerkTarget {
  readonly loadout: Loadout;
  readonly chain: ScratchCardGame_TestDragon;
  readonly controlData: CardRules['control'];
}

function heal({ chain, controlData }: PerkTarget, amount: number): void {
  // Healing is negative damage, cut off at full HP: with 90 of 100 HP, an amount of 30 hits for
  // -10.
  chain.HitAllBody(-Math.min(amount, controlData.dragonMaxHp - chain.GetDragonHp()));
}

/** By a perk's `name`. `attr` is its amount. */
const EFFECTS: Readonly<Record<string, (target: PerkTarget, attr: number) => void>> = {
  弹道: ({ loadout }, attr) => (loadout.bulletAtkCount += attr),
  攻击: ({ loadout }, attr) => (loadout.bulletAtk += attr),
  连发: ({ loadout }, attr) => (loadout.bulletShootCount += attr),
  攻击倍率: ({ loadout }, attr) => (loadout.bulletAtkScale += attr),
  冰冻回合: ({ loadout }, attr) => (loadout.bingdongCount += attr),
  [SKILL_PERK]: ({ loadout }, attr) => (loadout.skillId = attr),
  怪物血量: heal,
  // At 80 HP, a factor of 1.5 asks for 40 more.
  怪物血量倍率: (target, attr) => heal(target, (attr - 1) * target.chain.GetDragonHp()),
  // The new base speed takes in a rage card that was opened earlier in the turn.
  怪物基础移速: ({ chain, controlData: { dragonMinSpeed, dragonMaxSpeed } }, attr) =>
    (chain.dragonSpeed = clamp(chain.getDragonSpeed() * (1 + attr / 100), dragonMinSpeed, dragonMaxSpeed)),
  // Rage cards multiply: two of 50 give 2.25.
  [RAGE_PERK]: ({ chain }, attr) => (chain.dragonSpeedScale *= 1 + attr / 100),
  击退怪物: ({ chain }, attr) => chain.RepelMonster(attr),
  // Dropping all snapshots but one leaves the first.
  将怪物打回至原点: ({ chain }) => chain.RepelMonster(chain.snapshotCount - 1),
};

export const applyPerk = (target: PerkTarget, { name, attr }: Pick<Perk, 'name' | 'attr'>): void =>
  EFFECTS[name](target, attr);
