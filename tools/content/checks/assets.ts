/* Checks that every referenced image, prefab, skeleton and sound exists in its bundle. */
import { type AssetType, Picture, Prefab, SkeletonData, SoundClip } from '@/engine';
import '@/bundles';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { catalogue, type Screens } from '@/ui/catalogue';
import { bundleNames } from '../../bundleModules';
import { assetsOfTables } from '../../tables';
import { ANYWHERE } from '../../tables/checks/named';
import type { Findings, Gap } from '../findings';
import { stringsOfCode } from '../texts/code';

interface Named {
  kind: keyof typeof TYPES;
  bundle: string;
  path: string;
  place: string;
}

const TYPES = {
  picture: Picture,
  prefab: Prefab,
  skeleton: SkeletonData,
  sound: SoundClip,
} satisfies Record<string, AssetType>;

/**
 * Splits "common/ui/panel" into the bundle "common" and the path "ui/panel". The path needs a
 * slash of its own and no space, asterisk or dot, so "common/panel" and "common/ui/panel.png"
 * don't count as images.
 */
const IMAGE = new RegExp(`^(${bundleNames().join('|')})/([^\\s*.]+/[^\\s*.]+)$`);

/** Finds asset paths in code, such as "common/ui/panel" on a sprite or `AudioMgr.playEffect('win')`. */
async function assetsOfCode(): Promise<Named[]> {
  return (await stringsOfCode()).flatMap(({ text, file, line, call = '', composed }): Named | [] => {
    if (composed) return [];
    const place = `${file}:${line}`;
    const [, bundle, path] = IMAGE.exec(text) ?? [];
    if (bundle) return { kind: 'picture', bundle, path, place };
    // A sound is named without a bundle, so only the call around the text tells it apart from
    // other strings.
    const isSound = /AudioMgr.*\.play(Effect|Music)$/.test(call) && !text.includes('/');
    return isSound ? { kind: 'sound', bundle: 'audio', path: text, place } : [];
  });
}

/** The prefabs of all screens. */
const assetsOfScreens = (): Named[] =>
  Object.entries<Screens>(catalogue).flatMap(([listedIn, screens]) =>
    Object.entries(screens).map(([key, { prefab, dev, bundle = listedIn }]) => ({
      kind: 'prefab',
      bundle: dev ? BundleNames.Dev : bundle,
      path: prefab,
      place: `screen ${listedIn}/${key}`,
    })),
  );

/**
 * A bundle that loads as null makes each asset in it count as missing. The type matters too: a
 * prefab at the path of a picture doesn't satisfy a reference to the picture.
 */
async function isThere({ kind, bundle, path }: Named): Promise<boolean> {
  const found = await ResLoader.loadBundle(bundle);
  // After ANYWHERE, only the end of the asset's path has to match. If "/panel" is left once the
  // first character is dropped, "ui/panel" fits and "ui/bigpanel" doesn't. The slash put before
  // the asset's path lets a plain "panel" fit as well.
  const fits = (at: string) => (path.startsWith(ANYWHERE) ? `/${at}`.endsWith(path.slice(1)) : at === path);
  return found !== null && found.list('', TYPES[kind]).some((asset) => fits(asset.path));
}

export default async function checkAssets(): Promise<Findings> {
  const sources = {
    'assets of tables': assetsOfTables(),
    'assets of code': await assetsOfCode(),
    screens: assetsOfScreens(),
  };
  const gaps: Gap[] = [];
  // An asset referenced from two places is looked up twice and gives two gaps, so that each place
  // is reported.
  for (const asset of Object.values(sources).flat()) {
    const { kind, bundle, path, place } = asset;
    if (!(await isThere(asset))) gaps.push({ kind: `${kind}s`, what: `${bundle}/${path}`, place });
  }
  const counts = Object.entries(sources).map(([category, assets]) => [category, assets.length]);
  return { checked: Object.fromEntries(counts), gaps };
}
