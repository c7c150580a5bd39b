/*
 * Builds the three card-game bots, each from its own number.
 */
import { pokeBot, scratchBot } from '../turns/cardBot';

export default { scratch: scratchBot(7), 'scratch-serpent': scratchBot(8), poke: pokeBot(9) };
