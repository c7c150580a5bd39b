/*
 * Lists the wheel games by name, all played by wheelBot. The entries differ in how the game is
 * entered, by hub number, prefab or dungeon number, and in whether minutes is set to 90.
 */
import type { SideBot } from '../SideBot';
import { wheelBot } from '../turns/wheelBot';

/**
 * Only the prefab's name varies; the bundle is shared.
 */
const laterWheel = (name: string) => wheelBot({ hub: { bundle: 'lunPanGame', prefab: `prefab/${name}` } });

/** In the hub their chains are so long that a victory takes most of an hour. */
const lasting = (bot: SideBot): SideBot => ({ ...bot, minutes: 90 });

export default {
  'six-slots': wheelBot({ hub: 2 }),
  'six-slots-serpent': wheelBot({ hub: 3 }),
  'six-slots-dungeon': wheelBot({ dungeon: 2 }),
  'six-slots-2': laterWheel('LunPanGame2'),
  'eight-slots': lasting(wheelBot({ hub: 5 })),
  'eight-slots-serpent': lasting(wheelBot({ hub: 6 })),
  'eight-slots-dungeon': wheelBot({ dungeon: 4 }),
  'eight-slots-2': lasting(laterWheel('BaGuaZhuanPanGame2')),
  'eight-slots-3': laterWheel('BaGuaZhuanPanGame3'),
  bowls: lasting(wheelBot({ hub: 4 })),
  'bowls-dungeon': wheelBot({ dungeon: 5 }),
};
