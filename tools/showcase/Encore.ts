import { Animation, Component, Particles } from '@/engine';

/** Seconds between an end and the next beginning. */
const REST = 0.6;

/** Plays the clip or the burst on its node again and again. */
export class Encore extends Component {
  seconds = 1;

  override onLoad(): void {
    this.schedule(this.again, this.seconds + REST);
  }

  private again(): void {
    this.getComponent(Animation)?.play();
    this.getComponent(Particles)?.restart();
  }
}
