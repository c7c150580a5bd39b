import { sideShot } from '../shot/sideGame';

export default sideShot('prop-pot', 7.8);
