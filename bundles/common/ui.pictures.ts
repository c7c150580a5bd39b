/* UI shapes and symbols shared by all screens. */
import {
  back,
  bubble,
  capsule,
  check,
  cross,
  down,
  gift,
  glow,
  pause,
  pip,
  rays,
  sheen,
  speech,
  tag,
  unitFill,
  unitTrack,
  video,
} from '../../tools/art/pieces';
import {
  at,
  drawn,
  each,
  layers,
  type Pictures,
  type Recipe,
  shape,
  type Sheets,
  soft,
} from '../../tools/art/recipe';
import { type Tone, ui } from '../../tools/art/ui';

/**
 * Each tone is drawn in four shapes, large, medium, small and square, so the list yields 20 images
 * and a new tone adds four.
 */
const BUTTONS: Tone[] = ['sun', 'sky', 'leaf', 'coral', 'off'];
/**
 * Left as literals, so that the names can be checked against the tones that `bubble` and `pip`
 * accept.
 */
const QUALITIES = ['q1', 'q2', 'q3', 'q4'] as const;

/** A square button with a fixed symbol. */
const signed = (tone: Tone, sign: string): Recipe =>
  layers(84, 89, at(42, 44.5, shape(ui.square(tone))), at(42, 38, drawn(sign)));

/** The battle's HUD has a page of its own, so that the first battle doesn't wait for the popups' shapes. */
export const sheets: Sheets = (path) =>
  /\/(square_|button_s_off|pause|track|fill_|tag|capsule|speech|unit_)/.test(path) ? 'hud' : '';

/**
 * A name decides its page through the pattern in `sheets`, whose leading slash ties the match to
 * the start of the file name. `ui/track` and `ui/unit_fill` go to the HUD's page, while `ui/close`
 * and `ui/badge` stay on the default one. Of the small buttons only `button_s_off` is on the HUD's
 * page. A renamed picture can thus change pages unnoticed. The `null` among the pips stands for
 * the unlit one: `pip` receives it as it is, and `??` turns it into the name `ui/pip_off`.
 * Pictures with `insets` have fixed borders, and only the area between them stretches.
 */
export default {
  ...each(BUTTONS, (tone) => [`ui/button_${tone}`, shape(ui.buttonL(tone))]),
  ...each(BUTTONS, (tone) => [`ui/button_m_${tone}`, shape(ui.buttonM(tone))]),
  ...each(BUTTONS, (tone) => [`ui/button_s_${tone}`, shape(ui.buttonS(tone))]),
  ...each(BUTTONS, (tone) => [`ui/square_${tone}`, shape(ui.square(tone))]),
  'ui/close': signed('coral', cross()),
  'ui/pause': signed('sun', pause()),
  'ui/back': signed('sky', back()),

  'ui/panel': shape(ui.panel()),
  ...each(['mint', 'pink', 'blue', 'gold', 'off'] as const, (tone) => [
    `ui/plaster_${tone}`,
    shape(ui.plaster(tone)),
  ]),
  ...each(QUALITIES, (tone) => [`ui/bubble_${tone}`, drawn(bubble(tone))]),
  ...each([...QUALITIES, null], (tone) => [`ui/pip_${tone ?? 'off'}`, drawn(pip(tone))]),

  'ui/track': shape(ui.track()),
  'ui/fill_leaf': shape(ui.fill()),
  'ui/fill_sun': shape(ui.fill('#FFF3A0', '#FFC31F', '#F08A0B')),
  'ui/fill_mint': shape(ui.fill('#B9FFE9', '#2CC9B0', '#0E938C')),
  'ui/badge': shape(ui.badge()),
  'ui/capsule': { ...drawn(capsule(48, 44)), insets: [22, 21, 22, 21] },
  'ui/unit_track': { ...drawn(unitTrack()), insets: [7, 0, 7, 0] },
  'ui/unit_fill': { ...drawn(unitFill()), insets: [4.5, 0, 4.5, 0] },
  'ui/tag': { ...drawn(tag()), insets: [30, 21, 30, 23] },
  'ui/speech': { ...drawn(speech()), insets: [76, 40, 40, 50] },

  'ui/check': drawn(check()),
  'ui/down': drawn(down()),
  ...each(['sun', 'sky', 'leaf'] as const, (tone) => [`ui/video_${tone}`, drawn(video(tone))]),
  ...each(['sun', 'sky', 'leaf'] as const, (tone) => [`ui/gift_${tone}`, drawn(gift(tone))]),

  'ui/rays': soft(drawn(rays(400, 12))),
  'ui/glow': soft(drawn(glow(200))),
  'ui/sheen': soft(drawn(sheen())),
} satisfies Pictures;
