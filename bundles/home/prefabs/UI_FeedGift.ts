/*
 * Declares the surprise gift popup by passing its view to the shared gift layout.
 */
import { UI_FeedGift } from '@/liveops/gifts/UI_FeedGift';
import { giftPopup } from '../giftsKit';

export default giftPopup('UI_FeedGift', UI_FeedGift, '惊喜礼物', 'gift');
