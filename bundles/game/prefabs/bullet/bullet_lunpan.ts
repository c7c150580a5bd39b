/*
 * Defines a wheel built from five act layers. Bullet_LunPan finds one of them by the name select,
 * so renaming that layer means changing the reference too.
 */
import { Bullet_LunPan } from '@/battle/bullets/roulette/Bullet_LunPan';
import { has, Opacity, part, prefab } from '@/engine';
import { act } from '../../ultimate';

export default prefab(
  'bullet_lunpan',
  { opacity: 255 },
  has(Bullet_LunPan, {
    selectNode: part('select'),
    uiop: part('', Opacity),
  }),
  act('pan', 'bullet_lunpan'),
  act('bian1', 'bullet_lunpan.bian1'),
  act('bian2', 'bullet_lunpan.bian2'),
  act('select', 'bullet_lunpan.select'),
  act('ani', 'bullet_lunpan.ani'),
);
