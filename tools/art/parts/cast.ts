/* The skeleton parts of the side games' cast. */
import type { FolkHat, FolkKind, FolkTool, GermKind, GermWear } from '../../../bundles/kit/side/looks';
import { head, type Skin } from '../art';
import { coils, paw, thermometer } from '../side/boss';
import { folkBody, folkFoot, folkTool } from '../side/folk';
import { germBody, germFoot, glob } from '../side/germs';
import { inUniform } from '../side/nurses';
import { ellipse, opacity, svg, type Tone } from '../side/shapes';
import { hero } from './hero';
import { piece, type Drawings } from './piece';

/** These parts of the nurse take the uniform's tone as an argument: "trunk:blue". */
const uniform = (['foot', 'armLift', 'armUp', 'armDown', 'trunk', 'cap'] as const).map((name) => [
  name,
  (tone: Tone = 'red') => {
    const { body, defs } = hero[name]();
    // Gradients keep their colours in the defs, so the tone has to be applied there as well as to
    // the body.
    return piece(inUniform(body, tone), inUniform(defs, tone));
  },
]);

/**
 * Arguments come from the part's name as plain strings. The casts only satisfy the compiler and
 * check nothing, so a name must spell its kind, skin or tone exactly.
 */
export const cast: Drawings = {
  ...Object.fromEntries(uniform),
  groundShadow: () => svg(100, 28, ellipse(50, 14, 49, 13, '#181E50', opacity(0.22))),
  germ: (kind, skin, wear) => germBody(kind as GermKind, skin as Skin, wear as GermWear),
  germFoot: (skin) => germFoot(skin as Skin),
  glob: (skin) => glob(skin as Skin),
  // An empty hat or tool becomes `undefined`. As arguments go by position, a figure with a tool
  // but no hat leaves the hat's place empty, with two colons in a row.
  folk: (kind, tone, hat, hold) =>
    folkBody({
      kind: kind as FolkKind,
      tone: tone as Tone,
      hat: (hat || undefined) as FolkHat,
      hold: (hold || undefined) as FolkTool,
    }),
  folkFoot: (tone) => folkFoot(tone as Tone),
  folkTool: (tool) => folkTool(tool as FolkTool),
  coils: (skin) => coils(skin as Skin),
  // All words after the skin form the list of things worn: "bossHead:snot:plaster" calls
  // `head('snot', ['plaster'])`.
  bossHead: (skin, ...wear) => head(skin as Skin, wear),
  paw: (skin) => paw(skin as Skin),
  thermometer,
};
