import { changes } from '../changes';
import { clock } from '../clock';
import { fileHost, reportFileLoss } from '../download';
import { Text } from '../text/text';
import { repaintTexts } from './canvas';

/** A font file as the content build lists it. */
export interface FontFile {
  readonly family: string;
  readonly weight: number;
  /** The file's URL. */
  readonly file: string;
  /** The language whose characters the file holds. Without one, it serves all languages. */
  readonly lang?: string;
  /** The CSS `unicode-range` that the file serves. Other characters come from files listed before it. */
  readonly range?: string;
}

/** Milliseconds before a font that has failed twice is requested again. */
const RETRY_MS = 5000;

let files: readonly FontFile[] = [];
let language = '';
/** The current language's files, and their faces in the same order. */
let ofLanguage: readonly FontFile[] = [];
let faces: readonly FontFace[] = [];
/** The faces among which the failed ones are being requested again. */
let retried: readonly FontFace[] | null = null;
/** The loads of the registered faces, by font and text. If one fails, the next font in the list is used. */
let loads = new Map<string, 'running' | 'ended'>();

/** Registers the font files. Each is fetched when a text first needs it. */
export function useFonts(list: readonly FontFile[]): void {
  files = list;
  language = '';
}

/**
 * Languages use different subsets of one font family, so only the current language's files are registered.
 */
function registerLanguage(): void {
  if (language === Text.language) return;
  language = Text.language;
  loads = new Map();
  ofLanguage = files.filter(({ lang }) => !lang || lang === language);
  register(ofLanguage.map((font) => newFace(font)));
}

function newFace({ family, weight, file, range }: FontFile, content?: Uint8Array<ArrayBuffer>): FontFace {
  return new FontFace(family, content ?? `url("${file}")`, { weight: String(weight), unicodeRange: range });
}

/** The cached copy may be the reason why the font has failed. */
const fetchAnew = async (font: FontFile): Promise<FontFace> =>
  newFace(font, await fileHost.download(font.file, 'reload')).load();

/** Replaces all faces, because their order decides which of them serves a character. */
function register(next: readonly FontFace[]): void {
  for (const face of faces) document.fonts.delete(face);
  faces = next;
  for (const face of faces) document.fonts.add(face);
}

const hasFailed = ({ status }: FontFace): boolean => status === 'error';

/** Browsers never load a face again that has failed once, so a new one replaces it when its file has arrived. */
async function retryFailed(delay = 0): Promise<void> {
  if (retried === faces) return;
  const before = (retried = faces);
  const sources = ofLanguage;
  await clock.delay(delay);
  const retry = (face: FontFace, i: number) =>
    hasFailed(face) ? fetchAnew(sources[i]).catch(() => face) : face;
  const next = await Promise.all(before.map(retry));
  // The language has been switched meanwhile.
  if (faces !== before) return;
  retried = null;
  if (next.some((face, i) => face !== before[i])) {
    register(next);
    repaintTexts();
    changes.any = true;
  }
  if (faces.some(hasFailed)) void retryFailed(RETRY_MS);
}

/**
 * Whether the text's font has loaded. If not, this starts loading it and requests a redraw for when it
 * arrives.
 */
export function isFontReady(font: string, text: string): boolean {
  registerLanguage();
  const key = `${font} ${text}`;
  if (loads.get(key) === 'ended' || document.fonts.check(font, text)) return true;
  if (!loads.has(key)) {
    const running = loads.set(key, 'running');
    const done = () => {
      running.set(key, 'ended');
      changes.any = true;
    };
    const onFailure = () => {
      reportFileLoss();
      void retryFailed();
    };
    document.fonts.load(font, text).catch(onFailure).then(done);
  }
  return false;
}
