/* The membership cards of the paid offers. */
import { COLORS } from '../ui';

/** A plastic card of 200 x 132 with a chip, and one pip for each rank. */
export function memberCard(tone: keyof typeof COLORS, rank: number): string {
  // The three shades come in the order light, base, dark. The first two colour the face, the last
  // the card's edge.
  const [light, base, dark] = COLORS[tone];
  // Centres start at x = 30 and step by 24, so rank 3 puts pips at 30, 54 and 78. Rank 0 gives
  // none, and 7 is the highest rank whose pips fit whole in the width of 200.
  const pips = Array.from(
    { length: rank },
    (_, i) => `<circle cx="${30 + 24 * i}" cy="100" r="8" fill="#fff"/>`,
  );
  // The dark plate is 132 high but the face only 124, which leaves a lip of 8 at the bottom.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="132" viewBox="0 0 200 132">
    <defs>
      <linearGradient id="face" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="${light}"/><stop offset=".6" stop-color="${base}"/></linearGradient>
      <clipPath id="card"><rect width="200" height="124" rx="20"/></clipPath>
    </defs>
    <rect width="200" height="132" rx="20" fill="${dark}"/>
    <g clip-path="url(#card)">
      <rect width="200" height="124" fill="url(#face)"/>
      <path d="M92 0h44L76 124H32zM148 0h14l-60 124H88z" fill="#fff" fill-opacity=".25"/>
    </g>
    <rect x="20" y="24" width="42" height="32" rx="8" fill="#FFF3C4" stroke="#E8A020" stroke-width="3"/>
    <path d="M20 40h42M41 24v32" stroke="#E8A020" stroke-width="2.5"/>
    ${pips.join('')}
  </svg>`;
}
