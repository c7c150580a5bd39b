import { MultiCameraComponet } from '@/battle/MultiCameraComponet';
import { Camera, has, node, part, type ComponentSpec, type NodeSpec } from '@/engine';

/** The cameras that let a scene zoom the battle independently of the UI. */
export const cameras = (): (ComponentSpec | NodeSpec)[] => [
  has(MultiCameraComponet, {
    mainCamera: part('mainCamera', Camera),
    gameCamera: part('gameCamera', Camera),
  }),
  node('mainCamera', {}, has(Camera, { main: true })),
  node('gameCamera', {}, has(Camera)),
];
