import { has, prefab, Sprite } from '@/engine';

export default prefab('Coin', { w: 40, h: 40 }, has(Sprite, { color: '#FFC31F' }));
