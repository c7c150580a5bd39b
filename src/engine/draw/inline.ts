import { changes } from '../changes';
import { fetchPicture, findPicture } from '../library';
import { Strip, type Quads } from './quads';
import { textureOf } from './textures';

interface Frame {
  readonly path: string;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/**
 * Adds an inline image to a text. If the image's bundle must be loaded first, calls `later` when it has
 * arrived.
 */
export function addPicture(view: Quads, { path, left, top, width, height }: Frame, later: () => void): void {
  const picture = findPicture(path);
  if (picture) {
    view.strips.push(new Strip().clear(textureOf(picture)).rect(left, top, left + width, top + height));
    return;
  }
  void fetchPicture(path).then((found) => {
    if (!found) return;
    later();
    changes.any = true;
  });
}
