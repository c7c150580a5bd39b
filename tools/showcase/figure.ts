import {
  Component,
  has,
  node,
  Rect,
  Skeleton,
  tween,
  UPDATE,
  type NodeSpec,
  type SkeletonData,
} from '@/engine';

/** The maximum scale of a skeleton, relative to the game. */
const LARGEST = 2;
/** The number of poses sampled to find an animation's bounds. */
const LOOKS = 16;

/** The idle animation comes first. */
export const animationsOf = ({ rig }: SkeletonData): string[] =>
  rig.animationNames.sort((a, b) => Number(rig.animation(b).loop) - Number(rig.animation(a).loop));

/** An animation's bounds, in the local space of the skeleton's node. */
function boxOf({ rig }: SkeletonData, name: string): Rect {
  const animation = name ? rig.animation(name) : null;
  const pose = rig.newPose();
  const [xs, ys]: number[][] = [[], []];
  for (let i = 0; i < LOOKS; i++) {
    const { places, opacity, part } = rig.pose(
      animation,
      ((animation?.length ?? 0) * i) / LOOKS,
      false,
      pose,
    );
    for (const bone of rig.slots) {
      const worn = rig.parts[part[bone]];
      if (!worn || opacity[bone] < 0.2) continue;
      const [a, b, c, d, x, y] = places.subarray(bone * 6, bone * 6 + 6);
      for (const across of [-worn.pinX, worn.width - worn.pinX]) {
        for (const up of [worn.pinY, worn.pinY - worn.height]) {
          xs.push(a * across + c * up + x);
          ys.push(b * across + d * up + y);
        }
      }
    }
  }
  if (xs.length === 0) return new Rect();
  const [left, bottom] = [Math.min(...xs), Math.min(...ys)];
  return new Rect(left, bottom, Math.max(...xs) - left, Math.max(...ys) - bottom);
}

/** Loops an animation, or freezes it at one time. */
class Performer extends Component {
  animation = '';
  at: number | null = null;

  override start(): void {
    if (!this.animation) return;
    const skeleton = this.getComponent(Skeleton)!;
    skeleton.setAnimation(this.animation, this.at === null);
    if (this.at === null) return;
    // Reaches that time in one update.
    skeleton.timeScale = this.at / UPDATE;
    tween(skeleton)
      .delay(2 * UPDATE)
      .set({ timeScale: 0 })
      .start();
  }
}

/**
 * A skeleton scaled so that its animation fills a square with the given side. `at` freezes it at that time.
 */
export function fitted(
  data: SkeletonData,
  animation: string,
  side: number,
  at: number | null = null,
): NodeSpec {
  const { x, y, width, height } = boxOf(data, animation);
  const scale = Math.min(LARGEST * data.rig.nodeScale, side / Math.max(width, height));
  return node(
    'figure',
    { x: -(x + width / 2) * scale, y: -(y + height / 2) * scale, scale },
    has(Skeleton, { data }),
    has(Performer, { animation, at }),
  );
}
