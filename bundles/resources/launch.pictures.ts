/* Images for the start screen, and for dialogs shown before any other bundle has loaded. */
import { svg } from '../../tools/art/art';
import { backdrop, irisRim, logo, scene } from '../../tools/art/loading';
import { drawn, type Pictures, shape, soft } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * The keys are paths inside the bundle, so loading/track is what the start screen asks for as
 * resources/loading/track; renaming a key means changing its users. The white square is 8 pixels
 * wide with insets of 3, which leaves a centre of 2 pixels to stretch to any size.
 */
export default {
  'texture/singleColor': {
    ...soft(drawn(svg(8, 8, '<rect width="8" height="8" fill="#fff"/>'))),
    insets: [3, 3, 3, 3],
  },
  'loading/backdrop': soft(drawn(backdrop())),
  'loading/irisRim': soft(drawn(irisRim())),
  'loading/scene': scene(),
  'loading/logo': logo(),
  'loading/track': shape(ui.track()),
  'loading/fill': shape(ui.fill()),

  'ui/panel': shape(ui.panel()),
  'ui/plaster_mint': shape(ui.plaster('mint')),
  'ui/button_sun': shape(ui.buttonL('sun')),
  'ui/button_sky': shape(ui.buttonL('sky')),
  'ui/currency': shape(ui.currency()),
} satisfies Pictures;
