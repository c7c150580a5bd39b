/*
 * Turns an effect id into a pooled node, loading the prefab first if its pool doesn't exist yet.
 */
import type { Node } from '@/engine';
import { Excel } from '@/excel';
import { BaseFactory } from './BaseFactory';

/** Statuses, explosions and hits, by their rows in "dragoneffect". */
class Effects extends BaseFactory {
  protected override readonly folder = 'prefabs/effects/';

  async getEffect(effectId: number): Promise<Node | null> {
    // A missing row or an empty name gives null before any pool is touched.
    const name = Excel.dragoneffect(effectId)?.effectres;
    return name ? this.take(name) : null;
  }
}

export const EffectFactory = Effects.getInstance();
