import type { Node } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { BaseFactory } from './BaseFactory';

/** Bullets, by their rows in "dragonbullet". Rows that name the same prefab share its pool. */
class Bullets extends BaseFactory {
  protected override readonly folder = 'prefabs/bullet/';

  async getBullet(bulletId: number): Promise<Node | null> {
    const row = Excel.dragonbullet(bulletId);
    if (!row) LogMgr.error(`------没有找到武器对应子弹数据-----------${bulletId}`);
    return row?.attackres ? this.take(row.attackres) : null;
  }
}

export const BulletFactory = Bullets.getInstance();
