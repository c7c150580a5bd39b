import { instantiate, openScene, type Language } from '@/engine';
import { ExcelLoader } from '@/excel';
import { gatherExhibits } from './exhibits';
import { showcaseScreen } from './screen';
import { Showcase } from './Showcase';

/** The page's initial state. */
export interface Visit {
  readonly lang: Language;
  /** An unknown name selects the first tab. */
  readonly tab?: string;
  readonly find?: string;
  /** Opens the first match in the close-up view. */
  readonly open?: boolean;
}

export async function openShowcase(visit: Visit): Promise<void> {
  const [exhibits] = await Promise.all([gatherExhibits(), ExcelLoader.loadAll()]);
  openScene(instantiate(showcaseScreen(visit.lang)))
    .getComponent(Showcase)!
    .begin(exhibits, visit);
}
