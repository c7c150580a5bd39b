import { has, node, prefab, Sprite } from '@/engine';

export default prefab('Canvas', {}, node('box', { w: 200, h: 200 }, has(Sprite, { color: '#2EC4B6' })));
