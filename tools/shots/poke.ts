/*
 * Lets the bot play the side game `poke` for 49 seconds, unless `--at` is given.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('poke', 49);
