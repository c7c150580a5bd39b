/** A promise that is resolved or rejected from outside. */
export class PromiseProxy<T = void> {
  readonly promise: Promise<T>;
  done = false;
  /** The rejection reason. */
  error: unknown;

  private settlers!: { resolve(value: T): void; reject(reason: unknown): void };

  /** `monitor` is called once, at the first settlement. */
  constructor(private monitor?: () => void) {
    this.promise = new Promise((resolve, reject) => (this.settlers = { resolve, reject }));
    // The owner may only read `error`, which must not count as an unhandled rejection.
    this.promise.catch(() => {});
  }

  resolve(value: T): void {
    this.settlers.resolve(value);
    this.finish();
  }

  reject(reason: unknown): void {
    this.error = reason;
    this.settlers.reject(reason);
    this.finish();
  }

  private finish(): void {
    const { monitor } = this;
    this.monitor = undefined;
    this.done = true;
    monitor?.();
  }
}
