import { clips } from '../kit/clips';

/** Animation clips that the game loads by name at run time. */
export default { common_in: clips.common_in, common_out: clips.common_out, window_in: clips.window_in };
