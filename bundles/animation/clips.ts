import { clips } from '../kit/clips';

/** What the game fetches by name when it first needs it. */
export default { common_in: clips.common_in, common_out: clips.common_out, window_in: clips.window_in };
