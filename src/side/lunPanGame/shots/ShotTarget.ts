import type { Node } from '@/engine';

/** Receives the hits of shots and skills. The running mode passes them on to its chain. */
export interface ShotTarget {
  HitBody(node: Node, damage: number): void;
  HitALLBody(damage: number): void;
  HitFirstBody(damage: number): void;
}
