import type { Matrix } from 'pixi.js';
import type { Camera } from '../camera';
import { view } from '../view';
import { JUMP, moment } from './moment';

/** A camera's position and zoom in the last two updates, for interpolation. */
class Lens {
  x = 0;
  y = 0;
  zoom = 1;
  oldX = 0;
  oldY = 0;
  oldZoom = 1;
  tick = -1;
}

const lenses = new WeakMap<Camera, Lens>();

function lensOf(camera: Camera): Lens {
  const { tick } = moment;
  let lens = lenses.get(camera);
  if (!lens) lenses.set(camera, (lens = new Lens()));
  if (lens.tick === tick) return lens;
  const { x, y } = camera.node.world;
  const travels = lens.tick === tick - 1 && Math.hypot(x - lens.x, y - lens.y) < JUMP;
  lens.oldX = travels ? lens.x : x;
  lens.oldY = travels ? lens.y : y;
  lens.oldZoom = travels ? lens.zoom : camera.zoom;
  lens.x = x;
  lens.y = y;
  lens.zoom = camera.zoom;
  lens.tick = tick;
  return lens;
}

/** The transform from world space (y flipped) to the screen, as seen through a camera or without one. */
export function lookThrough(camera: Camera | null, out: Matrix): Matrix {
  const { width, height } = view;
  if (!camera) return out.set(1, 0, 0, 1, 0, height);
  const lens = lensOf(camera);
  const { share } = moment;
  const x = lens.oldX + (lens.x - lens.oldX) * share;
  const y = lens.oldY + (lens.y - lens.oldY) * share;
  const zoom = lens.oldZoom + (lens.zoom - lens.oldZoom) * share;
  return out.set(zoom, 0, 0, zoom, width / 2 - x * zoom, height / 2 + y * zoom);
}
