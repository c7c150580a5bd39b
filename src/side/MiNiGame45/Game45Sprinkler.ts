import { Collider, Component, point, Sprite, type Node, type Point } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import { getStickPosX, RINGS, STICK_LENGTH } from './rings';

const PREVIEW_OPACITY = 125;
const SPEED_GAIN = 1.5;

/** The turning circle. Its children are the four rods, and a rod's children are its sticks. */
export class Game45Sprinkler extends Component {
  /** Degrees per second, outside a rage. */
  moveSpeed = 0;
  speedPurchases = 0;
  /** The translucent sticks that show where a dragged stick can go. */
  previews: Node[] = [];

  /** The number of solid sticks on each rod. */
  get lengths(): number[] {
    return this.node.children.map((rod) => rod.children.filter((one) => !this.previews.includes(one)).length);
  }

  get stickCount(): number {
    return this.lengths.reduce((sum, length) => sum + length);
  }

  /** The game starts with a single stick. With two or more, the waves pose no threat. */
  initData(moveSpeed: number): void {
    this.moveSpeed = moveSpeed;
    this.createStick(this.node.children[0], 255);
    this.recoverCircle();
  }

  /** Turns clockwise. */
  turn(degrees: number): void {
    this.node.angle = (this.node.angle - degrees) % 360;
  }

  speedUp(): void {
    this.moveSpeed *= SPEED_GAIN;
    this.speedPurchases++;
  }

  /** Switches the water, and with it the sweeps, on or off. */
  showSmoke(isOn: boolean): void {
    for (const rod of this.node.children) for (const stick of rod.children) setWorking(stick, isOn);
  }

  /** Switches the water off and turns back to the starting angle. */
  recoverCircle(): void {
    this.showSmoke(false);
    this.node.angle = 0;
  }

  /** Shows the previews. A rod that reaches the last ring gets none, because a further stick would water nothing. */
  addStick(): void {
    if (this.previews.length > 0) return;
    this.previews = this.node.children
      .filter((rod) => rod.children.length < RINGS.length)
      .map((rod) => this.createStick(rod, PREVIEW_OPACITY));
  }

  /** Removes the previews. */
  removeStick(): void {
    for (const stick of this.previews.splice(0)) mgr.recycle(stick);
  }

  /** A world position at which a dropped stick lengthens that rod. */
  nextStickPlace(rod: number): Point {
    return this.node.children[rod].toWorld(point(getStickPosX(this.lengths[rod]) + STICK_LENGTH * 0.75, 0));
  }

  previewAt(world: Point): Node | null {
    return this.previews.find((stick) => sizeOf(stick).covers(world)) ?? null;
  }

  /** Turns a preview into a solid stick. */
  keep(preview: Node): void {
    this.previews = this.previews.filter((stick) => stick !== preview);
    opacityOf(preview, 255);
  }

  private createStick(rod: Node, opacity: number): Node {
    const index = rod.children.length;
    const stick = mgr.spawn('stick', rod, getStickPosX(index));
    // An outer stick slides out from under the inner one's nozzle.
    stick.siblingIndex = 0;
    opacityOf(stick, opacity);
    mgr.loadIcon(stick.find('mist')!.getComponent(Sprite)!, `mist_${index + 1}`);
    setWorking(stick, false);
    return stick;
  }
}

function setWorking(stick: Node, isOn: boolean): void {
  stick.getComponent(Collider)!.enabled = isOn;
  stick.find('ganzi_wuqi')!.active = isOn;
}
