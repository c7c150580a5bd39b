import { Component, stopAll, tween, type Label, type Opacity, type Sprite } from '@/engine';
import { getI18NText } from '@/core/LocalizationManager';
import { qualityInk } from '@/ui/tones';
import { BuffTypeFuBenGui as Buff, type TileRow } from '../Const_FuBenGui_Game';

const PREFIXES: Readonly<Record<Buff, string>> = {
  [Buff.加攻击]: '攻击+',
  [Buff.加弹道]: '弹道+',
  [Buff.加连续攻击]: '连续攻击+',
  [Buff.加暴击率]: '暴击率+',
  [Buff.加暴击伤害]: '暴伤+',
  [Buff.减速]: '减速+',
  [Buff.乘攻击]: '攻击x',
  [Buff.子弹穿透]: '穿透+',
};

/** One buff tile of the board. */
export class FuBenGuiWord extends Component {
  /** Filled by the prefab. `images` is the folder of the tiles and their icons, as "bundle/path". */
  images!: string;
  sprite!: Sprite;
  icon!: Sprite;
  label!: Label;
  opacity!: Opacity;
  flash!: Opacity;

  /** The offer, or null once it has been collected or withdrawn. */
  nowdata: TileRow | null = null;

  setWord(row: TileRow): void {
    const { node } = this;
    this.nowdata = row;
    stopAll(node);
    this.sprite.path = `${this.images}/tiao_${row.bufflevel}`;
    this.icon.path = `${this.images}/buff_${row.bufftype}`;
    this.label.outline = qualityInk(row.bufflevel);
    this.label.say(() => getI18NText(PREFIXES[row.bufftype as Buff]) + row.buffvalue);
    this.opacity.opacity = 255;
    this.flash.opacity = 0;
    node.active = true;
    node.setScale(1, 0);
    tween(node).to(0.2, { scaleY: 1 }, { easing: 'backOut' }).start();
  }

  /** Removes the offer. A collected tile flashes and swells first. */
  hideScale(isCollected: boolean): void {
    if (!this.nowdata) return;
    this.nowdata = null;
    if (isCollected) {
      tween(this.flash).to(0.1, { opacity: 255 }).to(0.1, { opacity: 0 }).start();
      tween(this.node).to(0.2, { scale: 1.25 }).start();
    }
    tween(this.opacity)
      .delay(isCollected ? 0.2 : 0)
      .to(0.1, { opacity: 0 })
      .call(() => (this.node.active = false))
      .start();
  }
}
