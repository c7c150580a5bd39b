/*
 * Describes the battle's appearance once for its pictures, items and prefab, which therefore
 * change together.
 */
import type { MarbleLook } from '../kit/marbles/look';

export const look: MarbleLook = { bundle: 'rerizerurid', floor: 'night', skin: 44, chainScale: 0.75 };
