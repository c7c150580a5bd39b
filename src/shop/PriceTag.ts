import { Component, Label, Sprite, type Words } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { getI18NText } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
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
      return { caption: price.left > 1 ? () => `${getI18NText('获得')}(${price.left})` : '获得' };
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

/** Makes the button on its node show a price: its colour, its "video" mark or currency "icon", and its label. */
export class PriceTag extends Component {
  /** The sprite path of the button's shape, without the colour at its end. */
  shape = '';

  /** `caption` replaces the price's own. */
  show(price: Price, caption?: string): void {
    const tone = TONE_OF[price.kind];
    const look = describe(price);
    this.getComponent(Sprite)!.path = this.shape + tone;
    this.node.find('video')!.active = price.kind === 'video';
    const icon = this.node.find('icon')!;
    icon.active = look.icon !== undefined;
    if (look.icon) icon.getComponent(Sprite)!.path = look.icon;
    const [label] = this.node.getComponentsInChildren(Label);
    label.outline = TONES[tone][3];
    label.say(caption ?? look.caption);
  }
}
