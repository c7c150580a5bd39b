/*
 * Builds the dungeon's result screen on the shared dungeon frame, adding a button whose caption is
 * a separately named label.
 */
import { FuBenGuiResule, FuBenGuiResule_UIBindings } from '@/side/rerizerurid/FuBenGuiResule';
import { dungeonResultScreen } from '../../home/dungeonKit';
import { button } from '../../kit/ui';

export default dungeonResultScreen(
  'FuBenGuiResule',
  { view: FuBenGuiResule, ui: FuBenGuiResule_UIBindings },
  '结算双倍领取',
  button('closeBtn', 'sky', '领取奖励', { w: 400, label: 'closeLabel' }),
);
