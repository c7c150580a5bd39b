import { random, view } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { MultiCameraComponet } from '../MultiCameraComponet';
import { BaseSkill, type FireSlot, type Supplies } from './BaseSkill';

const TADPOLE = 15;
const SHOAL = 14;
/** Seconds between the two tadpoles of a plain burst. */
const GAP = 0.2;
/**
 * A shoal's size, the seconds between its tadpoles, and their distance from the sides and below the screen.
 */
const SHOAL_SIZE = 11;
const SHOAL_GAP = 0.15;
const SIDE = 50;
const BELOW = 100;

/** Tadpoles, two at a time or more. Perks add a shoal that swims up the screen, and a flood. */
export class SkillXuWu extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['launch_kd', 'atk_kedoumama'] };

  override async onAttack(bulletId: number): Promise<void> {
    if (bulletId === SHOAL) {
      this.schedule(() => this.sendFromBelow(bulletId), SHOAL_GAP, SHOAL_SIZE - 1);
      AudioMgr.playEffect('atk_kedoumama');
      return;
    }
    if (bulletId === TADPOLE) AudioMgr.playEffect('launch_kd');
    await super.onAttack(bulletId);
  }

  protected override getContinueCount(slot: FireSlot): void {
    slot.continuecount = 0;
    slot.continuetime = GAP;
    super.getContinueCount(slot);
    slot.continuecount++;
  }

  private sendFromBelow(bulletId: number): void {
    const { camScale } = MultiCameraComponet;
    const sendPos = {
      x: view.width / 2 + (random.next() - 0.5) * (view.width / camScale - 2 * SIDE),
      y: view.height / 2 - view.height / camScale / 2 - BELOW,
    };
    void this.sendBullet(bulletId, { sendPos, angle: 90 });
  }
}
