import '@/bundles';
import { openCanvas } from '../battle/canvas';
import { Tour } from './Tour';

declare global {
  interface Window {
    tour?: Tour;
  }
}
window.tour = await Tour.prepare(await openCanvas());
