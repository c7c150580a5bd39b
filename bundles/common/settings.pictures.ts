/* Slider and toggle images, used in both the battle and the hall. */
import { knob, switchTrack } from '../../tools/art/pieces';
import { drawn, type Pictures } from '../../tools/art/recipe';

export default {
  'ui/knob': drawn(knob(false)),
  'ui/knob_sun': drawn(knob(true)),
  'ui/switch_on': drawn(switchTrack(true)),
  'ui/switch_off': drawn(switchTrack(false)),
} satisfies Pictures;
