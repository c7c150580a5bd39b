import { RADIANS, Skeleton, type Opacity } from '@/engine';
import type { Segment } from '../../contracts';
import { BaseMyCollderHarm } from '../BaseMyCollderHarm';
import { Ultimate } from './Ultimate';

/** The radii at which the tornados appear and fade, stop rushing in, and spin. */
const OUTER = 600;
const INNER = 150;
const SPIN = 100;
/** Per update: the pixels that they rush, and the degrees that they spin. */
const STEP = 20;
const TURN = 10;

/** A ring of tornados that rush in, circle the centre once, rush out and fade. Each hits independently. */
export class Bullet_MaxLongJuanFeng extends Ultimate {
  /** Filled by the prefab. */
  fengitems: readonly BaseMyCollderHarm[] = [];
  uiop!: Opacity;

  private movecode: 'in' | 'spin' | 'out' | 'fade' = 'in';
  private radius = OUTER;
  private turned = 0;
  private readonly hit = (segment: Segment) => segment.beHitBy(this);

  override onLoad(): void {
    super.onLoad();
    for (const figure of this.node.getComponentsInChildren(Skeleton)) {
      figure.onComplete = (name) => {
        if (name === 'chuxian') figure.setAnimation('animation');
      };
    }
  }

  protected override begin(): void {
    super.begin();
    const [lasts, interval] = this.bulletData.ohtervalue;
    this.setTimeInfo(lasts, interval);
    this.movecode = 'in';
    this.radius = OUTER;
    this.turned = 0;
    this.uiop.opacity = 255;
    for (const tornado of this.fengitems) tornado.init(this, true);
    this.layOut();
  }

  override onUpdate(dt: number): void {
    this.move();
    this.layOut();
    if (!this.isclean) this.keepBeat(dt);
  }

  protected override cue(moment: string): void {
    if (moment === 'beat') for (const tornado of this.fengitems) tornado.each(this.hit);
  }

  private move(): void {
    switch (this.movecode) {
      case 'in':
        this.radius = Math.max(INNER, this.radius - STEP);
        if (this.radius === INNER) this.movecode = 'spin';
        break;
      case 'spin':
        this.radius = SPIN;
        this.turned += TURN;
        if (this.turned >= 360) this.movecode = 'out';
        break;
      case 'out':
        if (this.radius < OUTER) this.radius += STEP;
        else this.movecode = 'fade';
        break;
      case 'fade':
        this.fade(this.uiop);
    }
  }

  private layOut(): void {
    const { fengitems, radius } = this;
    for (let i = 0; i < fengitems.length; i++) {
      const angle = (this.turned + (i * 360) / fengitems.length) * RADIANS;
      fengitems[i].node.setPosition(radius * Math.cos(angle), radius * Math.sin(angle));
    }
  }
}
