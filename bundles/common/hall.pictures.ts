/* UI shapes used only by the hall and its popups. */
import { arrow, plus, slot, tabBar, upgrade } from '../../tools/art/pieces';
import { drawn, each, type Pictures, shape } from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';

/**
 * `each` turns a list into entries of path and picture. `as const` keeps the tones as literal
 * types, so that a misspelt one fails to compile. The settings popup uses `button_s_lilac` and
 * `button_s_mint` as the two faces of its language toggles, so rename them there too.
 */
export default {
  'ui/currency': shape(ui.currency()),
  'ui/plus': drawn(plus()),
  'ui/tab': shape(ui.tab(false)),
  'ui/tab_on': shape(ui.tab(true)),
  'ui/tabbar': { ...drawn(tabBar()), insets: [10, 30, 10, 10] },
  'ui/arrow': drawn(arrow()),

  'ui/tray': shape(ui.tray()),
  ...each(['q1', 'q2', 'q3', 'q4', 'q5', 'lock'] as const, (tone) => [
    `ui/weapon_${tone}`,
    shape(ui.weapon(tone)),
  ]),
  'ui/slot_free': drawn(slot(true)),
  'ui/slot_shut': drawn(slot(false)),
  'ui/upgrade': drawn(upgrade()),
  'ui/goods': shape(ui.goods()),
  'ui/goods_ice': shape(ui.goods('ice')),
  'ui/plaster_skin': shape(ui.plaster('skin')),

  'ui/button_s_lilac': shape(ui.buttonS('lilac')),
  'ui/button_s_mint': shape(ui.buttonS('mint')),
} satisfies Pictures;
