import { wheelBot } from '../turns/wheelBot';

const laterWheel = (name: string) => wheelBot({ hub: { bundle: 'lunPanGame', prefab: `prefab/${name}` } });

export default {
  'six-slots': wheelBot({ hub: 2 }),
  'six-slots-serpent': wheelBot({ hub: 3 }),
  'six-slots-dungeon': wheelBot({ dungeon: 2 }),
  'six-slots-2': laterWheel('LunPanGame2'),
  'eight-slots': wheelBot({ hub: 5 }),
  'eight-slots-serpent': wheelBot({ hub: 6 }),
  'eight-slots-dungeon': wheelBot({ dungeon: 4 }),
  'eight-slots-2': laterWheel('BaGuaZhuanPanGame2'),
  'eight-slots-3': laterWheel('BaGuaZhuanPanGame3'),
  bowls: wheelBot({ hub: 4 }),
  'bowls-dungeon': wheelBot({ dungeon: 5 }),
};
