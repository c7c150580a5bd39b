/* The hall offers an entrance only if the build contains the screen behind it. */
import { loadedBundle, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { UIConfig_Home } from '@/ui/UIConfig_Home';
import { hallModuleData, pagePath, type ModuleIndexs } from './Const_Module';

export type HomeScreen = keyof typeof UIConfig_Home;

/**
 * False both when no loaded bundle has this name and when the bundle lacks the prefab, so ask only
 * once the bundle is loaded.
 */
export const hasPrefab = (bundle: string, path: string): boolean =>
  Boolean(loadedBundle(bundle)?.peek(path, Prefab));

/**
 * Object.hasOwn ignores inherited keys, so a name such as "toString" does not pass for a screen.
 */
export const isHomeScreen = (name: string): name is HomeScreen => Object.hasOwn(UIConfig_Home, name);

export const hasScreen = (key: HomeScreen): boolean => hasPrefab(BundleNames.Home, UIConfig_Home[key].prefab);

export const hasTab = (index: ModuleIndexs): boolean =>
  hasPrefab(BundleNames.Home, pagePath(hallModuleData[index].viewName));
