import { clock } from '@/engine';
import { SnapshotArray } from '../base/SnapshotArray';
import { millisSince } from '../base/millisSince';

/** Detects that polling lags: messages are queued and no touch has succeeded for a while. */
export class PendingMonitor {
  pendingTriggerMillis = 5000;
  pending = false;
  /** Called with the new value whenever `pending` changes. */
  readonly onUpdatePending = new SnapshotArray<(pending: boolean) => void>();

  private lastSuccessAt: number | null = null;

  recordSuccess(): void {
    this.lastSuccessAt = clock.monotonic();
  }

  update(queuedMessages: number): void {
    if (this.lastSuccessAt === null) return;
    const pending = queuedMessages > 0 && millisSince(this.lastSuccessAt) > this.pendingTriggerMillis;
    if (pending === this.pending) return;
    this.pending = pending;
    this.onUpdatePending.safeForEach((listener) => listener(pending));
  }
}
