/* The icons that browsers show for the game. Sizes are in pixels. */
import { head } from './art';
import { SKINS } from './drawings/dragon';
import { headPieces } from './drawings/dragonHead';
import { assemble, INK, piece, svg } from './drawings/svg';
import { at, drawn, layers, type Recipe, sticker } from './recipe';

/** A browser's tab shows it at 16 or 32 pixels, so only the eyes are left of the face. */
function tab(): Recipe {
  const skin = SKINS.snot;
  const eye = (x: number, side: number) =>
    piece(
      `<circle cx="${x}" cy="112" r="50" fill="${skin.rim}"/><circle cx="${x}" cy="112" r="41" fill="#fff"/><circle cx="${x + 10 * side}" cy="126" r="19" fill="${INK}"/><path d="M${x - 44 * side} 76 L${x + 40 * side} 100" stroke="${skin.rim}" stroke-width="16" stroke-linecap="round"/>`,
    );
  const { horns, crest, skull } = headPieces;
  return drawn(assemble(240, 240, [horns(skin), crest(skin), skull(skin), eye(72, 1), eye(168, -1)]), 64);
}

/** The head of the logo. Phones round the corners themselves, and show transparent pixels as black. */
function home(): Recipe {
  const ground = svg(
    180,
    180,
    '<rect width="180" height="180" fill="url(#g)"/>',
    '<radialGradient id="g" gradientUnits="userSpaceOnUse" cx="90" cy="100" r="130"><stop offset="0" stop-color="#B9F7DE"/><stop offset=".45" stop-color="#5FDCCB"/><stop offset="1" stop-color="#1FA9B0"/></radialGradient>',
  );
  const face = sticker(drawn(head('snot', ['plaster', 'snot']), 146), 7);
  return layers(180, 180, at(90, 90, drawn(ground)), at(90, 91, face));
}

export const pageIcons = { tab: tab(), home: home() };
