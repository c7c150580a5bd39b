import { Animation, Component, Digits, type Point } from '@/engine';
import { withParts } from '@/ui/withParts';
import type { Hit } from '../Attributes';
import { Game0Mgr } from '../Game0Mgr';

/** One tick of the laser can hit hundreds of monsters. */
const MAX_NUMBERS = 12;
const COLORS = { plain: '#FFFFFF', crit: '#FFE36B' };

/** A damage number that rises and fades. */
export class DamageLab extends withParts(Component, { label: Digits }) {
  /** Shows a hit at a world position, unless too many numbers are on show. */
  static show(hit: Hit, at: Readonly<Point>): void {
    const layer = Game0Mgr.battle.numberParent;
    if (layer.children.length >= MAX_NUMBERS) return;
    Game0Mgr.spawnAt('damageLab', layer, at).getComponent(DamageLab)!.showDamage(hit);
  }

  override onLoad(): void {
    this.node.on('finished', () => Game0Mgr.recycle(this.node));
  }

  private showDamage({ damage, isCrit }: Hit): void {
    this.label.string = `-${damage}`;
    this.label.color = isCrit ? COLORS.crit : COLORS.plain;
    this.getComponent(Animation)!.play(isCrit ? 'doubleDamage' : 'damage');
  }
}
