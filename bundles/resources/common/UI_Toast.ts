/*
 * Builds the toast with both a plain and a rich text over one background. The animation sits on
 * the inner node, so it moves background and text together and leaves the root's position alone.
 */
import { Animation, has, Label, node, part, prefab, RichText } from '@/engine';
import { UIToast } from '@/ui/UIToast';
import { clips } from '../../kit/clips';
import { early, shape } from '../../kit/ui';

/**
 * Shared by both labels, so plain and rich messages wrap and look alike.
 */
const letters = { fontSize: 32, lineHeight: 42, wrap: 560, bold: true };

export default early(
  prefab(
    'UI_Toast',
    { y: 190, opacity: 255 },
    has(UIToast, {
      txt_toast: part('Label', Label),
      richTxt_toast: part('RichText', RichText),
      anm_toast: part('toast', Animation),
    }),
    node(
      'toast',
      {},
      has(Animation, { clips: [clips.toast] }),
      shape('bg', 'currency', { w: 300, h: 76, scale: 1.45 }),
      node('Label', { y: 3 }, has(Label, letters)),
      node('RichText', { y: 3 }, has(RichText, letters)),
    ),
  ),
);
