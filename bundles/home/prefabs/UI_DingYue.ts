/*
 * Declares the subscription gift popup by passing its view to the shared gift layout.
 */
import { UI_DingYue } from '@/liveops/gifts/UI_DingYue';
import { giftPopup } from '../giftsKit';

export default giftPopup('UI_DingYue', UI_DingYue, '订阅', 'bell');
