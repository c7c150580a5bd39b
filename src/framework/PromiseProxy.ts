/** A result that its owner settles from outside. */
export class PromiseProxy<T = void> {
  readonly promise: Promise<T>;
  done = false;
  /** Why it has failed. */
  error: unknown;

  private settlers!: { resolve(value: T): void; reject(reason: unknown): void };

  /** `monitor` is called once, when it is settled. */
  constructor(private monitor?: () => void) {
    this.promise = new Promise((resolve, reject) => (this.settlers = { resolve, reject }));
    // Its owner may look at `error` and never wait for it.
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
