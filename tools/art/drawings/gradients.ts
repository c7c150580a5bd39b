/* The interface's main colours as vertical gradients, named "sun", "sky", "coral" and "leaf". */
import { lin } from './svg';

export const SUN = lin('sun', [
  [0, '#FFF07A'],
  [0.55, '#FFC31F'],
  [1, '#F58A0B'],
]);
export const SKY = lin('sky', [
  [0, '#8BDCFF'],
  [0.5, '#2F9BF7'],
  [1, '#1765C4'],
]);
export const CORAL = lin('coral', [
  [0, '#FF9A94'],
  [0.5, '#F7475F'],
  [1, '#B81D48'],
]);
export const LEAF = lin('leaf', [
  [0, '#B6F27A'],
  [0.5, '#46C443'],
  [1, '#1E8A3C'],
]);
