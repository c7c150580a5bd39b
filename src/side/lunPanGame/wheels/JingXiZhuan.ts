import { Component, Digits, instantiate, Node, Skeleton, tween, type Sprite } from '@/engine';
import { withParts } from '@/ui/withParts';
import { playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { anyOf } from '../icons/Dealer';
import { framePath, ICON_TONES, itemPath, type IconTone } from '../icons/iconTones';
import { isBasic } from '../icons/LunPanBulletData';
import { LunPanMgr } from '../LunPanMgr';
import type { Prize } from './surprise';

const CARD_COUNT = 50;
/** Two cards follow the winner, so that the window isn't half empty at the stop. */
const WINNER = CARD_COUNT - 3;
/** The frame of each multiplier, from the lowest to the highest. */
const TIER_TONES: readonly IconTone[] = ['grey', 'blue', 'purple', 'gold'];
const SPECIAL_PICTURES = ['icon_8', 'icon_9', 'icon_11', 'icon_15', 'icon_16'];

/** One card of the surprise reel. */
export class JingXiDaoItem extends withParts(Component, { numL: Digits }) {
  /** Set by the prefab. */
  frame!: Sprite;
  picture!: Sprite;

  setRes(level: number, tier: number, picture: string): void {
    const tone = TIER_TONES[tier];
    this.frame.path = framePath('tray', tone);
    this.picture.path = itemPath(picture);
    this.numL.string = String(level);
    this.numL.outline = ICON_TONES[tone][3];
  }
}

/** The surprise reel: a strip of cards that rolls at the player's tap and stops on a prize drawn beforehand. */
export class JingXiZhuan extends withParts(Component, {
  /** The card template. */
  daoItem: Node,
  /** The strip. */
  p1: Node,
  /** The start button. */
  runNode: Node,
  /** The flash at the stop. */
  effNode: Skeleton,
}) {
  /** Set by the prefab: the images of the mode's basic bullets. */
  bulletPictures: readonly string[] = [];

  private cards: JingXiDaoItem[] = [];
  private endCall!: () => void;

  override onLoad(): void {
    this.runNode.on('click', this.startRun, this);
    this.cards = Array.from({ length: CARD_COUNT }, (_, i) => {
      const card = this.p1.addChild(instantiate(this.daoItem));
      card.active = true;
      card.x = i * sizeOf(card).width;
      return card.getComponent(JingXiDaoItem)!;
    });
  }

  /** `endCall` runs once the reel has hidden itself again. */
  show({ record, baseLevel, tier }: Prize, multipliers: readonly number[], endCall: () => void): void {
    this.endCall = endCall;
    this.node.active = this.runNode.active = true;
    this.p1.x = -2 * sizeOf(this.daoItem).width;
    for (const card of this.cards) {
      const fillerTier = anyOf([...multipliers.keys()]);
      const picture = anyOf([...this.bulletPictures, ...SPECIAL_PICTURES]);
      card.setRes(Math.ceil(baseLevel * multipliers[fillerTier]), fillerTier, picture);
    }
    const picture = isBasic(record) ? anyOf(this.bulletPictures) : `icon_${record.bulletId}`;
    this.cards[WINNER].setRes(record.level, tier, picture);
  }

  private startRun(): void {
    LunPanMgr.playCue('choujiang');
    this.runNode.active = false;
    tween(this.p1)
      .delay(0.4)
      .to(5, { x: -this.cards[WINNER].node.x }, { easing: 'circInOut' })
      .call(() => {
        playOnce(this.effNode);
        LunPanMgr.playCue('ting');
      })
      .delay(0.2)
      .call(() => LunPanMgr.playCue('zhongjiang'))
      .delay(2)
      .call(() => {
        this.node.active = false;
        this.endCall();
      })
      .start();
  }
}
