/*
 * Holds the title, icon and tones of each tab in one table, from which the tab names and their
 * type are derived.
 */
import type { PlasterTone } from '../../bundles/kit/ui';
import type { CardTone } from './card';

interface Look {
  readonly title: string;
  readonly icon: string;
  readonly plaster: PlasterTone;
  readonly cards: CardTone;
}

/**
 * `satisfies` checks each entry against `Look` but keeps the literal keys, which `Tab` needs. The
 * order of the keys is the order of the tabs.
 */
export const TABS = {
  widgets: { title: 'Widgets', icon: 'home/res/fighting/hallIcon/setting', plaster: 'pink', cards: 'q1' },
  figures: { title: 'Figures', icon: 'home/res/ui_hall/icon_dazao', plaster: 'blue', cards: 'q2' },
  effects: { title: 'Effects', icon: 'common/res/icon/burn', plaster: 'gold', cards: 'q3' },
  pictures: {
    title: 'Pictures',
    icon: 'home/res/fighting/hallIcon/levelChange',
    plaster: 'skin',
    cards: 'lock',
  },
  sounds: { title: 'Sounds', icon: 'common/res/icon/music', plaster: 'pink', cards: 'q4' },
} as const satisfies Record<string, Look>;

export type Tab = keyof typeof TABS;

/**
 * `Object.keys` is typed as `string[]`, hence the cast.
 */
export const tabNames = Object.keys(TABS) as Tab[];
