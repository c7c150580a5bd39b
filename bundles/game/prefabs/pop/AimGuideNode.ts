import { point } from '@/engine';
import { steeringHint } from '../../steeringHint';

const RADIUS = 175;
const STEPS = 24;

/** Clockwise around the nurse, from above her. */
const path = Array.from({ length: STEPS + 1 }, (_, i) => {
  const angle = (2 * Math.PI * i) / STEPS;
  return point(RADIUS * Math.sin(angle), RADIUS * Math.cos(angle));
});

/** For the nurse who stands in the middle and aims all round. */
export default steeringHint('AimGuideNode', '绕着角色拖动，向四面八方瞄准', -290, { path });
