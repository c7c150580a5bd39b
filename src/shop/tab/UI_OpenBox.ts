import {
  Button,
  instantiate,
  Label,
  Node,
  Skeleton,
  SkeletonData,
  Sprite,
  tween,
  type Prefab,
} from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { Downloads } from '@/core/Downloads';
import { getI18NText } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import type { Reward, RewardItem } from '@/save/rewards';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { TONES, type Tone } from '@/ui/tones';
import { UIView } from '@/ui/UIView';
import { BoxType } from '../boxes';

declare module '@/ui/Views' {
  interface Views {
    UI_OpenBox: UI_OpenBox;
  }
}

export interface OpenBoxData {
  readonly boxType: BoxType;
  readonly count: number;
  /** The chests' contents, which have been granted already. */
  readonly reward: Reward;
  /** Runs once, when the opening animation has ended. */
  readonly callback?: () => void;
}

const NAMES = { [BoxType.Normal]: '普通宝箱', [BoxType.Fine]: '精致宝箱' };
const SOUND_DELAY = 0.85;
/** Where the finds land, measured from the chest's mouth. The rarest one takes the first place. */
const FAN = [
  { x: 0, y: 300, angle: 0, scale: 1.55 },
  { x: -170, y: 250, angle: 12, scale: 1.1 },
  { x: 170, y: 250, angle: -12, scale: 1.1 },
  { x: -280, y: 120, angle: 24, scale: 0.95 },
  { x: 280, y: 120, angle: -24, scale: 0.95 },
];
const FLIGHT_SECONDS = 0.34;
const FLIGHT_STAGGER = 0.06;

/** Gold comes with every chest, so it ranks below all shards. */
const rarityOf = ({ id }: RewardItem) => (id === PropId.金币 ? 0 : (Excel.gameProp(id)?.quality ?? 0));

export class UI_OpenBox_UIBindings extends bindings({
  closeBtn: Button,
  titleSprite: Node,
  titleLabel: Label,
  lightNode: Node,
  spine_box: Skeleton,
  finds: Node,
}) {}

/** Plays a chest's opening. The best finds leap out in a light that has the colour of the rarest one. */
export class UI_OpenBox extends UIView<UI_OpenBox_UIBindings> {
  declare readonly item: Prefab;

  override async _show({ boxType, count, reward, callback }: OpenBoxData): Promise<void> {
    const { closeBtn, titleLabel, spine_box } = this.auto_ui;
    closeBtn.node.active = false;
    titleLabel.say(() => getI18NText(NAMES[boxType]) + (count > 1 ? ` x${count}` : ''));
    const path = `ani/openBoxAnimation/baoxiang_${boxType + 1}`;
    const data = await this._loadRes(BundleNames.Home, path, SkeletonData);
    if (data) await Downloads.requireImages(data, { canCancel: true });
    if (!this.isValid) return;
    if (!data) return this.onOpenBoxEnd(callback);
    spine_box.data = data;
    spine_box.node.active = true;
    spine_box.onEvent = () => this.reveal(reward);
    spine_box.onComplete = () => {
      spine_box.onComplete = null;
      spine_box.setAnimation('animation2', true);
      this.onOpenBoxEnd(callback);
    };
    spine_box.setAnimation('animation', false);
    this.scheduleOnce(() => AudioMgr.playEffect('shop_box'), SOUND_DELAY);
  }

  override _clickListener(): void {
    this._close();
  }

  private reveal(reward: Reward): void {
    const { lightNode, finds } = this.auto_ui;
    const best = reward
      .toSorted((a, b) => rarityOf(b) - rarityOf(a) || b.count - a.count)
      .slice(0, FAN.length);
    const rarity = Math.max(0, ...best.map(rarityOf));
    for (const light of lightNode.getComponentsInChildren(Sprite))
      light.color = TONES[`q${rarity}` as Tone][1];
    tween(lightNode).to(FLIGHT_SECONDS, { scale: 1 }, { easing: 'quadOut' }).start();
    // The rarest find leaps last and lands on top.
    best.toReversed().forEach(({ id, count }, i) => {
      const icon = finds.addChild(instantiate(this.item));
      icon.getComponent(Item_IconItem)!.init(id, count, false);
      icon.scale = 0;
      tween(icon)
        .delay(i * FLIGHT_STAGGER)
        .to(FLIGHT_SECONDS, FAN[best.length - 1 - i], { easing: 'backOut' })
        .start();
    });
  }

  private onOpenBoxEnd(callback?: () => void): void {
    const { closeBtn, titleSprite, finds } = this.auto_ui;
    // The reward popup takes their place.
    for (const shown of [titleSprite, ...finds.children]) tween(shown).to(0.12, { scale: 0 }).start();
    closeBtn.node.active = true;
    callback?.();
  }
}
