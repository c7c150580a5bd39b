import { Animation, Component, Particles } from '@/engine';

/** Seconds between repeats. */
const REST = 0.6;

/** Repeats the clip or particle burst on its node. */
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
