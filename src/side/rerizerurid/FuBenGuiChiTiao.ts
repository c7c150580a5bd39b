import { Component } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { ChoiceCards, DEAL_SECONDS } from '@/battle/ui/pop/ChoiceCards';
import { withParts } from '@/ui/withParts';
import { BASIC_SHOT, type BulletRow } from './Const_FuBenGui_Game';

const CARD_COUNT = 3;
/** All ultimates are equally rare, and share one card colour. */
const CARD_QUALITY = 3;

/** The choice of one out of three ultimates. It destroys itself after the pick. */
export class FuBenGuiChiTiao extends withParts(Component, { cards: ChoiceCards }) {
  /** Filled by the prefab: the folder of the icons, as "bundle/path". */
  icons!: string;
  nowskills: readonly BulletRow[] = [];
  /** False while the cards are dealt, so that a tap meant for the board picks none, and after the pick. */
  acceptsPick = false;

  offer(bullets: ReadonlyMap<number, BulletRow>, onPick: (row: BulletRow) => void): void {
    const ultimates = [...bullets.values()].filter(({ id }) => id !== BASIC_SHOT);
    this.nowskills = ArrayUtils.randomArray(CARD_COUNT, 0, ultimates.length - 1).map((i) => ultimates[i]);
    this.cards.deal(
      this.nowskills.map(({ id, bulletname, bulletdesc }) => ({
        tag: '大招',
        title: bulletname,
        desc: bulletdesc,
        icon: `${this.icons}/wuqi_${id}`,
        quality: CARD_QUALITY,
      })),
    );
    this.scheduleOnce(() => (this.acceptsPick = true), DEAL_SECONDS);
    this.cards.onPick = (index) => {
      if (!this.acceptsPick) return;
      this.acceptsPick = false;
      this.cards.take(index, () => {
        this.node.destroy();
        onPick(this.nowskills[index]);
      });
    };
  }
}
