/*
 * Lets the bot play the side game `eight-slots-3` for 180 seconds, unless `--at` is given.
 */
import { sideShot } from '../shot/sideGame';

export default sideShot('eight-slots-3', 180);
