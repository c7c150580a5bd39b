import { has, prefab } from '@/engine';
import { Entry } from '@/start/Entry';
import { cameras } from '../kit/cameras';

/** The game's only scene. `Entry` adds the layers that hold all screens. */
export default prefab('Canvas', {}, ...cameras(), has(Entry));
