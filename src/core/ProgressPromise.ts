import { PromiseProxy } from '@/framework/base/PromiseProxy';
import { ProgressMonitor } from './ProgressMonitor';

/** A promise with a progress monitor. */
export class ProgressPromise<T = void> extends PromiseProxy<T> {
  constructor(readonly progress = new ProgressMonitor()) {
    super();
  }
}
