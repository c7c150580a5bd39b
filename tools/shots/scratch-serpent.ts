/*
 * Lets the bot play the side game `scratch-serpent` for 62 seconds, unless `--at` is given.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('scratch-serpent', 62);
