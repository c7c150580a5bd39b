import { hero } from '../art';
import { TONES, type Tone } from './shapes';

/** Recolours the red uniform in any SVG of the nurse. */
export function inUniform(drawing: string, tone: Tone): string {
  if (tone === 'red') return drawing;
  const [light, middle, dark] = TONES[tone];
  return drawing
    .replaceAll(/#FF8E84|#FF9DB0/g, light)
    .replaceAll(/#FF5064|#FF6B78|#FF6473|#FF4E63/g, middle)
    .replaceAll(/#D02455|#A81650|#A3164C|#B81A4E/g, dark);
}

/** The nurse in one image, 214 x 274, for icons. */
export const nurse = (tone: Tone = 'red', pose: 'ready' | 'cheer' = 'ready') => inUniform(hero(pose), tone);
