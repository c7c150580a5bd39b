/*
 * Lets the bot play the side game `marbles-dungeon` for 125 seconds, unless `--at` is given.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('marbles-dungeon', 125);
