/*
 * Holds the settings that the figures and battle prefab share.
 */
import type { MarbleLook } from '../kit/marbles/look';

export const look: MarbleLook = { bundle: 'sub3', floor: 'kids', skin: 16, chainScale: 0.75 };
