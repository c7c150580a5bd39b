import { Collider, point, Skeleton } from '@/engine';
import { stepTowards } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { Game0Mgr } from '../Game0Mgr';
import { Monster } from '../lane/Monster';
import { hurt, SkillBase } from './SkillBase';

const SWING_SECONDS = 0.7;
/** The cut leaves the blade after `delay` seconds, and flies to the world x `endX`. */
const CUT = { delay: 0.2, speed: 500, endX: 1000, arrivalDistance: 10 };

/** The scalpel: a swing, then a cut that flies to the right. Each hurts what it touches. `attrs`: damage factor. */
export class Skill0 extends withParts(SkillBase, { daoSpine: Skeleton, ammoSpine: Skeleton }) {
  override onLoad(): void {
    for (const collider of this.node.getComponentsInChildren(Collider))
      collider.on('begin', (_, other) => hurt(other.getComponent(Monster)!, this.attrs[0]));
  }

  override update(dt: number): void {
    const cut = this.ammoSpine.node;
    if (Game0Mgr.GamePause || !cut.active) return;
    stepTowards(cut, point(CUT.endX, cut.world.y), CUT.speed * dt);
    if (CUT.endX - cut.world.x <= CUT.arrivalDistance) this.end();
  }

  protected override runSkill(): void {
    const { daoSpine: blade, ammoSpine: cut } = this;
    cut.node.active = false;
    cut.node.x = 0;
    blade.node.active = true;
    blade.setAnimation('gongji', false);
    Game0Mgr.playCue('scalpel');
    this.scheduleOnce(() => (blade.node.active = false), SWING_SECONDS);
    this.scheduleOnce(() => {
      cut.node.active = true;
      cut.setAnimation('dandao', false);
    }, CUT.delay);
  }
}
