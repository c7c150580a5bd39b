import { step } from '@/engine';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import type { LaunchArgs } from '@/battle/contracts';
import { Range, type RangeOptions } from './range';
import { Report } from './report';

/**
 * A test stand for single bullets: a stationary, unkillable chain fills the field, and the weapon fires only
 * on command.
 */
export class Stand {
  readonly report: Report;

  private constructor(readonly range: Range) {
    this.report = new Report(range);
  }

  static async open(options: RangeOptions): Promise<Stand> {
    const range = await Range.open({ segments: 34, hp: 1e9, ...options });
    range.chain.getMoveSpeed = () => 0;
    // Waits until the last segment can be damaged.
    await range.arena.run(30);
    return new Stand(range);
  }

  /** The bullets on the field, oldest first. */
  get bullets(): BaseBullet[] {
    return this.range.arena.layers.bullets.children.map((node) => node.getComponent(BaseBullet)!);
  }

  /** Resolves to the bullet before its first update. */
  async fire<A extends LaunchArgs>(bulletId: number, args = {} as A): Promise<BaseBullet> {
    const launch = { isOver: false };
    void this.range.weapon.sendBullet(bulletId, args).finally(() => (launch.isOver = true));
    while (!launch.isOver) await step();
    return this.bullets.at(-1)!;
  }

  async run(seconds: number): Promise<void> {
    await this.range.arena.run(seconds * 60, () => (this.report.look(), false));
  }
}
