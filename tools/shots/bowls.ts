/*
 * Lets the bot play the side game `bowls-dungeon` for 70 seconds, or for the time in `--at`.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('bowls-dungeon', 70);
