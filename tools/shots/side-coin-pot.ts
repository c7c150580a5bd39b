import { sideShot } from '../shot/sideGame';

export default sideShot('coin-pot', 60);
