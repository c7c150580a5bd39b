import { Component, Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { withParts } from '@/ui/withParts';
import type { Face } from './faces';

/** A tile in the perk list: the perk's icon in a frame coloured by quality. */
export class UI_GameWordPerViewItem extends withParts(Component, { diSprite: Sprite, iconSprite: Sprite }) {
  init({ quality, icon }: Face): void {
    this.diSprite.path = `${BundleNames.Game}/res/wordperview/tudi_${quality}`;
    this.iconSprite.path = icon;
  }
}
