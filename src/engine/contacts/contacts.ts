import { addSystem } from '../step';
import { field } from './field';
import { pairs } from './pairs';
import { search } from './search';

/**
 * Settings that a game may save and restore. Contacts are detected in every update regardless of `fixedStep`,
 * because at 15 samples a second a fast bullet would tunnel through its target.
 */
export const physics = {
  enabled: true,
  fixedStep: 1 / 15,
  velocityIterations: 4,
  positionIterations: 4,
};

addSystem('contacts', () => {
  if (!physics.enabled) return;
  field.refresh();
  pairs.beginSearch();
  search();
  pairs.endSearch();
});
