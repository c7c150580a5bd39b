import { Component, RADIANS, Sprite, type Point } from '@/engine';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { distance } from '@/side/MiNiGameCommon/vectors';
import { MiNiGame45Plant } from './MiNiGame45Plant';
import { radiusOf, RINGS } from './rings';

/** How much a disc lights up when it would take what is being dragged, and when it is also under the finger. */
const GLOW = { accepts: 0.16, hovered: 0.45 } as const;

/** The holder of the discs. Positions are in world space. */
export class Game45Garden extends Component {
  /** The discs that can be planted. */
  get discs(): MiNiGame45Plant[] {
    return this.allDiscs.filter(({ node }) => node.active);
  }

  /** Whether any disc holds a plant. */
  get isPlant(): boolean {
    return this.discs.some(({ plant }) => plant);
  }

  /** Opens one ring for each stick of the longest rod. */
  unLockByStickCount(longestRod: number): void {
    for (const { node, ring } of this.allDiscs) {
      if (node.active || ring >= longestRod) continue;
      node.active = true;
      springIn(node, 0.6, 0.3);
    }
  }

  /** The disc whose plant is drawn at that position; of overlapping plants, the nearest. */
  plantAt(at: Point): MiNiGame45Plant | null {
    const away = (disc: MiNiGame45Plant) => distance(disc.node.world, at);
    const touched = this.discs.filter((disc) => disc.covers(at));
    return touched.sort((a, b) => away(a) - away(b))[0] ?? null;
  }

  /** The disc that takes a drop at that position. A plant that leans over the next bed counts for its own. */
  discAt(at: Point): MiNiGame45Plant | null {
    return this.plantAt(at) ?? this.discs.find((disc) => isOnSoil(disc, at)) ?? null;
  }

  highlight(accepts: (disc: MiNiGame45Plant) => boolean, hovered: MiNiGame45Plant | null = null): void {
    for (const disc of this.discs) {
      const glow = disc === hovered ? GLOW.hovered : GLOW.accepts;
      disc.node.getComponentInChildren(Sprite)!.flash = accepts(disc) ? glow : 0;
    }
  }

  private get allDiscs(): MiNiGame45Plant[] {
    return this.node.getComponentsInChildren(MiNiGame45Plant);
  }
}

/** A disc's x axis points away from the sprinkler. */
function isOnSoil(disc: MiNiGame45Plant, at: Point): boolean {
  const ring = RINGS[disc.ring];
  const { x, y } = disc.node.toLocal(at);
  const outwards = x + radiusOf(ring);
  const radius = Math.hypot(outwards, y);
  const degrees = Math.abs(Math.atan2(y, outwards)) / RADIANS;
  return radius >= ring.inner && radius <= ring.outer && degrees <= 180 / ring.beds;
}
