/** What screens are put together from, in the look of the game. Each function makes a node of a prefab. */
export * from './ui/bars';
export * from './ui/buttons';
export * from './ui/early';
export * from './ui/items';
export * from './ui/panels';
export * from './ui/settings';
export * from './ui/shapes';
export * from './ui/text';
export { TONES } from '@/ui/tones';
