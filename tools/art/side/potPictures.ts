import { PORTRAIT, RANKS } from '../../../bundles/kit/pot/cast';
import type { Skin } from '../art';
import { drawn, each, soft, sticker, type Pictures } from '../recipe';
import { ally } from './folk';
import { clinic, den, tray } from './props/pots';

/** The images that both merge-pot games need. */
export const potPictures = (scenery: string, denSkin: Skin, buildingWidth: number): Pictures => ({
  ...each(RANKS, ({ spine, folk }) => [
    `res/role/${spine}`,
    { ...sticker(drawn(ally(folk), PORTRAIT.w), 5), scale: 1.5 },
  ]),
  'res/scenery': soft(drawn(scenery)),
  'res/clinic': sticker(drawn(clinic(), buildingWidth)),
  'res/den': drawn(den(denSkin), buildingWidth),
  'res/tray': soft(drawn(tray())),
});
