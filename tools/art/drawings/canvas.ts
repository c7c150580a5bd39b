/* What all icons of 128 x 128 share. */
import { line, linear, opacity, svg } from '../side/shapes';

export const draw = (body: string, ...gradients: string[]) => svg(128, 128, body, gradients.join(''));

/** A highlight along a line. */
export const shine = (d: string, width = 7, strength = 0.85) => line(d, '#fff', width, opacity(strength));

/* Further gradients, named "mint", "paper", "steel" and "plum". */
export const MINT = linear('mint', ['#B9FFE9', '#2CC9B0', '#0E938C']);
export const PAPER = linear('paper', ['#FFFFFF', '#FFF3E0']);
export const STEEL = linear('steel', ['#FFFFFF', '#D5E3F2', '#8FA6C6'], true);
export const PLUM = linear('plum', ['#D9B8FF', '#9A5CF2', '#5A2BC0']);
