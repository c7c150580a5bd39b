/** Builders for UI prefabs in the game's style. Each function returns a node specification. */
export * from './ui/badge';
export * from './ui/bars';
export * from './ui/buttons';
export * from './ui/early';
export * from './ui/items';
export * from './ui/panels';
export * from './ui/settings';
export * from './ui/shapes';
export * from './ui/text';
export { TONES } from '@/ui/tones';
