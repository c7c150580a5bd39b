/*
 * Shows one unlocked entry: a weapon for a new player, a feature for a veteran.
 */
import { SkillId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { featureEntry, weaponEntry } from '@/hall/UI_UnLockView';
import type { Sample } from '../../shot/screens';

/**
 * A row id of module_unlock; the lookup below is asserted, so the row must exist.
 */
const HELL_MODE = 10003;

export default (({ player }) => [
  {
    unlockIds: [
      player === 'new' ? weaponEntry(SkillId.大型手术刀) : featureEntry(Excel.module_unlock(HELL_MODE)!),
    ],
  },
]) satisfies Sample<'UI_UnLockView'>;
