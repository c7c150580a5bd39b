/*
 * Turns the sound recipes of the bundles into MP3 files and a record that describes them. `units`
 * makes one unit per recipe file and passes on its glob path; `make` looks the recipes up under
 * that same path, then renders, encodes and writes each one. The file name carries a hash of the
 * encoded data, so changed audio gets a new name.
 */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { SoundEntry } from '@/engine/sound';
import { render, type Sounds } from '../../sound/recipe';
import { RATE } from '../../sound/synth';
import { bundleOf, filesOf, hash, hashFiles } from '../files';
import { joinRecords, type Kind } from '../kind';

const manifests = import.meta.glob<Sounds>('/bundles/*/**/*.sounds.ts', { eager: true, import: 'default' });

/** Recipes are code, so a sound is rebuilt when its file or the synthesiser changes. */
export const sounds: Kind<string, Record<string, SoundEntry>> = {
  name: 'sounds',
  extension: '.mp3',

  async units() {
    const tools = hashFiles(...filesOf('tools/sound', /\.ts$/), ...filesOf('tools/content/sounds', /\.ts$/));
    return Object.keys(manifests).map((path) => {
      // The glob's keys begin with a slash, the file helpers' paths don't:
      // `/bundles/game/a.sounds.ts` becomes `bundles/game/a.sounds.ts`.
      const source = path.slice(1);
      return { bundle: bundleOf(source), source, key: hash(tools, source, hashFiles(source)), input: path };
    });
  },

  async make(path, folder) {
    // Loading this module already starts the encoder, so it waits until a sound must be made.
    const { mp3 } = await import('./mp3');
    const list: Record<string, SoundEntry> = {};
    for (const [name, recipe] of Object.entries(manifests[path])) {
      try {
        const { samples, loop } = render(name, recipe);
        const data = await mp3(samples);
        const file = `${name.replaceAll('/', '-')}-${hash(data).slice(0, 8)}.mp3`;
        await writeFile(join(folder, file), data);
        list[name] = {
          file,
          seconds: Math.round((samples.length / RATE) * 1000) / 1000,
          ...(loop && { loop }),
        };
      } catch (error) {
        throw new Error(`"${name}": ${(error as Error).message}`, { cause: error });
      }
    }
    return list;
  },

  join: joinRecords,
};
