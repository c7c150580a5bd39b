import '@/bundles';
import { openCanvas } from '../battle/canvas';
import { Tour } from './Tour';

declare global {
  interface Window {
    tour?: Tour;
  }
}
/** 390 × 844 page pixels at a ratio of 3. */
const PHONE = { width: 1170, height: 2532 };

window.tour = await Tour.prepare(await openCanvas(PHONE));
