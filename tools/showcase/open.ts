import { instantiate, openScene, type Language } from '@/engine';
import { ExcelLoader } from '@/excel';
import { gatherExhibits } from './exhibits';
import { showcaseScreen } from './screen';
import { Showcase } from './Showcase';

/** Where the page begins. */
export interface Visit {
  readonly lang: Language;
  /** The first one, if there is none of that name. */
  readonly tab?: string;
  readonly find?: string;
  /** The first find is shown from close up. */
  readonly open?: boolean;
}

export async function openShowcase(visit: Visit): Promise<void> {
  const [exhibits] = await Promise.all([gatherExhibits(), ExcelLoader.loadAll()]);
  openScene(instantiate(showcaseScreen(visit.lang)))
    .getComponent(Showcase)!
    .begin(exhibits, visit);
}
