/*
 * Builds the add-to-desktop gift popup from the shared gift layout.
 */
import { UI_AddZuoMian } from '@/liveops/gifts/UI_AddZuoMian';
import { giftPopup } from '../giftsKit';

export default giftPopup('UI_AddZuoMian', UI_AddZuoMian, '添加桌面', 'phone');
