/*
 * Turns a `Price` into the look of a button. `describe` picks the caption and icon, while
 * `showTone` picks one tone for both the sprite and the label's outline. `show` draws all of it
 * and keeps the price, so that a `ResetRich` event or a new enabling can redo the tone alone,
 * without the caller.
 */
import { Component, Label, Sprite, type Words } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { TONES } from '@/ui/tones';
import type { Price } from './goods';
import { priceLabel } from './products';

const TONE_OF = { free: 'leaf', video: 'leaf', store: 'leaf', currency: 'sun', soldOut: 'off' } as const;
const HOST_CURRENCY_ICON = `${BundleNames.Home}/res/shop/dyZuanShi`;

function describe(price: Price): { caption: string | Words; icon?: string } {
  switch (price.kind) {
    case 'free':
      return { caption: '免费' };
    case 'soldOut':
      return { caption: '已售罄' };
    case 'video':
      // The count is shown from two videos upwards: `left` = 3 fills 3 into the text, `left` = 1
      // gives the plain word.
      return { caption: price.left > 1 ? composed('获得({1})', [price.left]) : '获得' };
    case 'currency': {
      const icon = Excel.gameProp(price.id)?.icon ?? `prop_${price.id}`;
      return { caption: String(price.amount), icon: `${BundleNames.Common}/res/prop/${icon}` };
    }
    case 'store': {
      const { text, inHostCurrency } = priceLabel(price.offerId);
      return { caption: text, icon: inHostCurrency ? HOST_CURRENCY_ICON : undefined };
    }
  }
}

/**
 * Only currency is compared with what the player holds. The other kinds pass, and `TONE_OF` alone
 * decides their tone.
 */
const isAffordable = (price: Price): boolean =>
  price.kind !== 'currency' || PlayerDataMgr.GetPropById(price.id) >= price.amount;

/**
 * Makes the button on its node show a price: its colour, its "video" mark or currency "icon", and its label. It is
 * grey while the player can't pay.
 */
export class PriceTag extends Component {
  /** The sprite path of the button's shape, without the colour at its end. */
  shape = '';
  private price: Price | null = null;

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.ResetRich, this.showTone, this);
    // `ResetRich` goes unheard while the component is disabled, so the tone may be out of date by
    // now.
    this.showTone();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ResetRich, this.showTone, this);
  }

  /** `caption` replaces the price's own. */
  show(price: Price, caption?: string): void {
    const look = describe(price);
    this.price = price;
    this.showTone();
    this.node.find('video')!.active = price.kind === 'video';
    const icon = this.node.find('icon')!;
    icon.active = look.icon !== undefined;
    if (look.icon) icon.getComponent(Sprite)!.path = look.icon;
    this.label.say(caption ?? look.caption);
  }

  private get label(): Label {
    return this.node.getComponentsInChildren(Label)[0];
  }

  private showTone(): void {
    // Enabling can come before the first `show`, when there is no price yet.
    if (!this.price) return;
    // For a price of 50, holding 50 gives 'sun' and holding 49 gives 'off'.
    const tone = isAffordable(this.price) ? TONE_OF[this.price.kind] : 'off';
    this.getComponent(Sprite)!.path = this.shape + tone;
    this.label.outline = TONES[tone][3];
  }
}
