/*
 * Assembles the LunPanGame2 screen from the same six-slot wheel as LunPanGame, and adds a visible
 * health bar, HP buttons and a doubling effect for a chosen slot. The tip about the doubled effect
 * belongs to the field, whereas the mark, buttons and slot prompt are desk controls.
 */
import { node } from '@/engine';
import { TestDragon } from '@/side/lunPanGame/chain/TestDragon';
import { LunPanGame2, LunPanGame2_UIBindings } from '@/side/lunPanGame/wheels/LunPanGame2';
import { numberLabel } from '../../kit/side/prefabs';
import { plaster } from '../../kit/ui';
import { figures } from '../ani/figures';
import { at, WHEEL_FIELD } from '../layout';
import { healthBar, hpButton } from '../parts/health';
import { iconControls, REFRESH_PLACE, slotPrompt, sparkle } from '../parts/iconControls';
import { sixSlotWheel } from '../parts/sixSlotWheel';
import { turnGame } from '../parts/turnGame';

/**
 * `health` replaces the default playerHealth node, so whatever is passed must still contain a node
 * of that name. The tip starts at opacity 0 and the mark starts inactive, so neither shows at
 * first. The glow inside the mark is switched on explicitly and therefore appears together with
 * its parent.
 */
export default turnGame(
  'LunPanGame2',
  {
    mode: LunPanGame2,
    ui: LunPanGame2_UIBindings,
    title: '转盘药房2',
    field: WHEEL_FIELD,
    chain: { type: TestDragon, skins: ['vapour'], scale: 0.52, headSize: 120, bodySize: 64, labelSize: 28 },
    floors: ['mint'],
    nurses: [figures.blueNurse],
    health: healthBar(),
    overField: [
      node('atkTipNode', { ...at(375, 200), opacity: 0 }, plaster('tip', '效果翻倍！', { tone: 'gold' })),
    ],
  },
  ...sixSlotWheel(),
  node(
    'advancedMark',
    { active: false },
    sparkle('glow', { active: true }),
    numberLabel('factor', 34, 60, { x: 42, y: 44 }, { string: 'x2', color: '#FFE36B' }),
  ),
  ...iconControls(
    { slotShape: 'round', bulletPictures: ['zidan_1', 'zidan_4'], sparkles: true },
    hpButton('shuaxinBtn', 'sky', '刷新', REFRESH_PLACE),
    hpButton('gjcw', 'leaf', '高级槽位', { ...at(656, 1040), w: 168 }),
  ),
  slotPrompt('changeCW', '点击一个槽位，效果翻倍'),
);
