import { addSystem } from '../step';
import { field } from './field';
import { pairs } from './pairs';
import { search } from './search';

/**
 * Settings that a game may store and restore. Contacts are found at every update, whatever the step says: at
 * 15 a second a fast bullet would jump over its target.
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
