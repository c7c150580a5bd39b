import { PromiseProxy } from '@/framework/base/PromiseProxy';
import { ProgressMonitor } from './ProgressMonitor';

/** A result whose progress can be watched by whoever waits for it. */
export class ProgressPromise<T = void> extends PromiseProxy<T> {
  constructor(readonly progress = new ProgressMonitor()) {
    super();
  }
}
