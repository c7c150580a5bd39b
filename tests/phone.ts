/* Runs the page's real main loop in Node, on a phone that can be put away. */
import { onTestFinished, vi } from 'vitest';
import { UPDATE } from '@/engine';

const FRAME_MS = 1000 * UPDATE;

/** What the system does with a hidden page. */
export type Sleep = 'timers run' | 'frozen';

/** The phone's display, timers and clock, as the page sees them. Call it once the test has loaded its modules. */
export async function pickUpPhone() {
  const { Loop } = await import('@/engine/draw/loop');
  const { hostEvents, settle } = await import('@/engine');
  const page = { hidden: false };
  const frames = new Map<number, FrameRequestCallback>();
  const timers = new Map<number, () => void>();
  const uptime = vi.spyOn(performance, 'now').mockReturnValue(performance.now());
  const date = vi.spyOn(Date, 'now').mockReturnValue(Date.now());
  let ids = 0;
  const pass = (milliseconds: number) => {
    for (const time of [uptime, date]) time.mockReturnValue(time() + milliseconds);
  };
  const add =
    <Call>(calls: Map<number, Call>) =>
    (call: Call) =>
      calls.set(++ids, call) && ids;
  vi.stubGlobal('document', page);
  vi.stubGlobal('window', { ...globalThis.window, setInterval: add(timers) });
  vi.stubGlobal('clearInterval', (id: number) => timers.delete(id));
  vi.stubGlobal('requestAnimationFrame', add(frames));
  vi.stubGlobal('cancelAnimationFrame', (id: number) => frames.delete(id));
  const loop = new Loop(() => {});
  onTestFinished(() => {
    loop.stop();
    for (const time of [uptime, date]) time.mockRestore();
    vi.unstubAllGlobals();
  });
  loop.start();

  async function refresh(): Promise<void> {
    pass(FRAME_MS);
    const due = [...frames.values()];
    frames.clear();
    for (const call of due) {
      call(uptime());
      await settle();
    }
  }

  return {
    async play(seconds: number): Promise<void> {
      for (let frame = Math.round(seconds / UPDATE); frame > 0; frame--) await refresh();
    },

    /** The system suspends the device without a word to the page. */
    suspend: (seconds: number): void => pass(1000 * seconds),

    /** Hides the page, and shows it again after this time. Hidden timers run once a second at most. */
    async putAway(seconds: number, sleep: Sleep): Promise<void> {
      page.hidden = true;
      hostEvents.emit('hide');
      const step = sleep === 'frozen' ? seconds : 1;
      for (let time = 0; time < seconds; time += step) {
        pass(1000 * step);
        if (sleep !== 'frozen') for (const call of timers.values()) call();
        await settle();
      }
      page.hidden = false;
      hostEvents.emit('show');
      await settle();
    },
  };
}
