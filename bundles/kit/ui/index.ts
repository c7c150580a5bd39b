/** What screens are put together from, in the look of the game. Each function makes a node of a prefab. */
export * from './bars';
export * from './buttons';
export * from './early';
export * from './items';
export * from './panels';
export * from './shapes';
export * from './text';
export { TONES } from '@/ui/tones';
