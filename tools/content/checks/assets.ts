/* Checks that every referenced image, prefab, skeleton and sound exists in its bundle. */
import { type AssetType, loadBundle, Picture, Prefab, SkeletonData, SoundClip } from '@/engine';
import '@/bundles';
import { assetsOfTables } from '../../tables';
import { ANYWHERE } from '../../tables/checks/named';
import { stringsOfCode } from '../texts/code';
import type { Gap } from './gap';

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

/** Finds asset paths in code, such as "common/ui/panel" on a sprite or `AudioMgr.playEffect('win')`. */
async function assetsOfCode(): Promise<Named[]> {
  return (await stringsOfCode()).flatMap(({ text, file, line, call = '', composed }): Named | [] => {
    if (composed) return [];
    const place = `${file}:${line}`;
    const [, bundle, path] = /^(common|game|home|resources)\/([^\s*.]+\/[^\s*.]+)$/.exec(text) ?? [];
    if (bundle) return { kind: 'picture', bundle, path, place };
    const isSound = /AudioMgr.*\.play(Effect|Music)$/.test(call) && !text.includes('/');
    return isSound ? { kind: 'sound', bundle: 'audio', path: text, place } : [];
  });
}

async function isThere({ kind, bundle, path }: Named): Promise<boolean> {
  const found = await loadBundle(bundle, { failed: () => {} });
  const fits = (at: string) => (path.startsWith(ANYWHERE) ? `/${at}`.endsWith(path.slice(1)) : at === path);
  return found !== null && found.list('', TYPES[kind]).some((asset) => fits(asset.path));
}

export default async function checkAssets(): Promise<Gap[]> {
  const gaps: Gap[] = [];
  for (const asset of [...assetsOfTables(), ...(await assetsOfCode())]) {
    const { kind, bundle, path, place } = asset;
    if (!(await isThere(asset))) gaps.push({ kind: `${kind}s`, what: `${bundle}/${path}`, place });
  }
  return gaps;
}
