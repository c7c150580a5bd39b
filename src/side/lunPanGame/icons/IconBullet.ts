import { Component, Digits, Node, Sprite } from '@/engine';
import { withParts } from '@/ui/withParts';
import { framePath, ICON_TONES, itemPath, levelTone, type FrameShape, type IconTone } from './iconTones';
import { isBasic, type LunPanBulletData } from './LunPanBulletData';

/** The later wheels show a stronger bullet from each of these levels on. */
const PICTURE_TIERS = [1024, 4096];
const GLOWING_LEVEL = 128;

/** A dealt bullet or skill. Its level shows twice: as a number and as the frame's colour. */
export class IconBullet extends withParts(Component, {
  /** The frame for the tray. */
  iconSprite: Sprite,
  /** The frame for a slot. */
  minIconSprite: Sprite,
  /** The item's image. */
  tuBiaoSprite: Sprite,
  numLabel: Digits,
  /** The tray's glow. */
  waiFaGuang: Node,
}) {
  /** Set by the prefab. */
  slotShape: FrameShape = 'round';
  /** The images of a basic bullet, from the weakest to the strongest. */
  bulletPictures: readonly string[] = [];

  bulletData!: LunPanBulletData;

  private maxLevel = 0;

  SetData(record: LunPanBulletData, maxLevel: number): void {
    this.bulletData = record;
    this.maxLevel = maxLevel;
    this.SetIsDressUp(false);
    this.ResetPic();
  }

  AddLevel(levels: number): void {
    this.bulletData.level += levels;
    this.ResetPic();
  }

  /** `angle` turns only the slot frame; the number stays upright. */
  SetIsDressUp(isOnSlot: boolean, angle = 0): void {
    this.waiFaGuang.active = this.iconSprite.node.active = !isOnSlot;
    const slotFrame = this.minIconSprite.node.parent!;
    slotFrame.active = isOnSlot;
    slotFrame.angle = angle;
  }

  protected toneOf(level: number): IconTone {
    return level === this.maxLevel ? 'gold' : levelTone(level);
  }

  protected ResetPic(): void {
    const { bulletData, bulletPictures, numLabel } = this;
    const { level, bulletId } = bulletData;
    const tone = isBasic(bulletData) ? this.toneOf(level) : 'night';
    const tier = Math.min(PICTURE_TIERS.filter((from) => level >= from).length, bulletPictures.length - 1);
    this.iconSprite.path = framePath('tray', tone);
    this.minIconSprite.path = framePath(this.slotShape, tone);
    this.tuBiaoSprite.path = itemPath(isBasic(bulletData) ? bulletPictures[tier] : `icon_${bulletId}`);
    numLabel.string = String(level);
    numLabel.outline = ICON_TONES[tone][3];
  }
}

/** The icon of the later wheels, whose high levels have colours of their own and sparkle in the tray. */
export class IconBullet2 extends withParts(IconBullet, { eff: Node }) {
  override SetIsDressUp(isOnSlot: boolean, angle?: number): void {
    super.SetIsDressUp(isOnSlot, angle);
    this.initEff();
  }

  protected override toneOf(level: number): IconTone {
    if (level < GLOWING_LEVEL) return levelTone(level);
    return [128, 512, 2048].includes(level) ? 'pink' : 'gold';
  }

  protected override ResetPic(): void {
    super.ResetPic();
    this.initEff();
  }

  private initEff(): void {
    this.eff.active = this.iconSprite.node.active && this.bulletData.level >= GLOWING_LEVEL;
  }
}
