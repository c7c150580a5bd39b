/*
 * Lets the bot play the side game `marbles` for 60 seconds, unless `--at` is given.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('marbles', 60);
