import { MultiCameraComponet } from '@/battle/MultiCameraComponet';
import { Camera, has, node, part, type ComponentSpec, type NodeSpec } from '@/engine';

/** What a scene needs to show battles nearer or farther away than its screens. */
export const cameras = (): (ComponentSpec | NodeSpec)[] => [
  has(MultiCameraComponet, {
    mainCamera: part('mainCamera', Camera),
    gameCamera: part('gameCamera', Camera),
  }),
  node('mainCamera', {}, has(Camera, { main: true })),
  node('gameCamera', {}, has(Camera)),
];
