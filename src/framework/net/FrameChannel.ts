/** A queue that decides when frames are handled, for example to throttle traffic or to simulate latency. */
export interface FrameQueue<Frame> {
  enqueue(frame: Frame): void;
  consumer: ((frame: Frame) => void) | null;
}

/** Passes frames to a consumer, through a queue if one is set. */
export class FrameChannel<Frame> {
  private current: FrameQueue<Frame> | null = null;

  constructor(private readonly consumer: (frame: Frame) => void) {}

  get queue(): FrameQueue<Frame> | null {
    return this.current;
  }

  set queue(queue: FrameQueue<Frame> | null) {
    if (this.current) this.current.consumer = null;
    this.current = queue;
    if (queue) queue.consumer = this.consumer;
  }

  push(frame: Frame): void {
    if (this.current) this.current.enqueue(frame);
    else this.consumer(frame);
  }
}
