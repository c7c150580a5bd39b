import { sideShot } from '../shot/sideGame';

export default sideShot('garden', 655);
