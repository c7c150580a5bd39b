import { MultiCameraComponet } from '@/battle/MultiCameraComponet';
import { Camera, has, node, type ComponentSpec, type NodeSpec } from '@/engine';

/** The cameras that let a scene zoom the battle independently of the UI. */
export const cameras = (): (ComponentSpec | NodeSpec)[] => [
  has(MultiCameraComponet),
  node('mainCamera', {}, has(Camera, { main: true })),
  node('gameCamera', {}, has(Camera)),
];
