import { has, prefab } from '@/engine';
import { Entry } from '@/start/Entry';
import { cameras } from '../kit/cameras';

/** The only scene. Its root adds the layers in which all screens live. */
export default prefab('Canvas', {}, ...cameras(), has(Entry));
