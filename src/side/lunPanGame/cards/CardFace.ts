import { Component, type Node, type RichText, type Sprite } from '@/engine';
import { itemPath } from '../icons/iconTones';
import {
  BAD_NUMBER,
  CARD_TONES,
  cardPicture,
  GOOD_NUMBER,
  perkPicture,
  perkText,
  type CardTone,
} from './cardLooks';
import { isPerk, POSITIVE, SKILL_PERK, type CardData } from './perks';

/** Shows a perk or a blank: on the board, in the list of opened perks, and in the showcase. */
export class CardFace extends Component {
  /** Set by the prefab. `tones` holds the background for each perk `type`. */
  tones!: Readonly<Record<string, CardTone>>;
  bg!: Sprite;
  IconImg!: Sprite;
  des!: RichText;
  BlankSpaceDes!: Node;

  show(data: CardData): void {
    const tone = isPerk(data) ? this.tones[data.type] : 'blank';
    this.bg.path = cardPicture(`face/${tone}`);
    this.BlankSpaceDes.active = !isPerk(data);
    this.IconImg.node.active = this.des.node.active = isPerk(data);
    if (!isPerk(data)) return;
    const { name, attr, IconImg, desc, typeDes } = data;
    this.IconImg.path = name === SKILL_PERK ? itemPath(`icon_${attr}`) : perkPicture(IconImg);
    this.des.outline = CARD_TONES[tone][3];
    this.des.say(() => perkText(desc, typeDes === POSITIVE ? GOOD_NUMBER : BAD_NUMBER));
  }
}
