import { Component, Label, Sprite, type Words } from '@/engine';
import { statText } from '@/side/MiNiGameCommon/formats';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { withParts } from '@/ui/withParts';
import type { TokenRow } from './field';
import { MiNiGameMgr46 as mgr } from './MiNiGameMgr46';

/** The token table's `type` that copies a unit. The other type multiplies its impulsion. */
export const COPIES = 1;

export const tokenText = ({ Entryname, rate }: TokenRow): Words => statText(Entryname, `X${rate}`);

/** A bonus token. */
export class MiNiGame46Entry extends withParts(Component, { label: Label }) {
  data!: TokenRow;

  init(row: TokenRow): void {
    this.data = row;
    this.label.say(tokenText(row));
    mgr.loadIcon(this.getComponent(Sprite)!, row.type === COPIES ? 'citiao_1' : 'citiao_2');
    springIn(this.node, 0, 0.3);
  }
}
