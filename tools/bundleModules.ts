import { existsSync, readdirSync } from 'node:fs';
import { normalizePath, type Plugin } from 'vite';

const LIST = 'virtual:bundles';
const INDEX = /\/bundles\/([^/]+)\/index\.ts$/;

/** Every folder of `bundles/` is a bundle, except the kit that their prefabs are built from. */
export const bundleNames = (): string[] =>
  readdirSync('bundles', { withFileTypes: true })
    .filter((entry) => entry.isDirectory() && entry.name !== 'kit')
    .map(({ name }) => name);

/** The name of the bundle whose index module has this id. */
export const bundleOf = (moduleId?: string | null): string | undefined => INDEX.exec(moduleId ?? '')?.[1];

/** Gathers a bundle's `BundleParts`. Files such as `*.pictures.ts` are input for the content build only. */
function indexModule(name: string): string {
  const lists = `/.content/${name}/{pictures,sounds}.json`;
  return `export default {
    modules: import.meta.glob(['./**/*.ts', '!./**/*.*.ts'], { eager: true }),
    lists: import.meta.glob('${lists}', { eager: true, import: 'default' }),
    files: import.meta.glob(
      ['./**/*.{json,txt}', '/.content/${name}/**/*.{json,txt,webp,mp3}', '!${lists}'],
      { eager: true, import: 'default', query: '?url&no-inline' },
    ),
  };`;
}

/** Generates an `index.ts` for each bundle, and the module "virtual:bundles" that imports them lazily. */
export const bundleModules: Plugin = {
  name: 'bundle-modules',
  enforce: 'pre',
  resolveId(id) {
    if (id === LIST) return `\0${LIST}`;
    const name = bundleOf(id);
    if (!name || !existsSync(`bundles/${name}`)) return null;
    return normalizePath(`${this.environment.config.root}/bundles/${name}/index.ts`);
  },
  load(id) {
    const name = bundleOf(id);
    if (name) return indexModule(name);
    if (id !== `\0${LIST}`) return null;
    const { consumer, mode } = this.environment.config;
    const isRelease = consumer === 'client' && mode === 'production';
    const entries = bundleNames()
      .filter((bundle) => !(isRelease && bundle === 'dev'))
      .map((bundle) => `'/bundles/${bundle}/index.ts'`)
      .map((file) => `${file}: () => import(${file}).then((index) => index.default)`);
    return `export default { ${entries.join(', ')} };`;
  },
};
