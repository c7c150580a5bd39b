import * as engine from '@/engine';
import { openStage } from '@/engine/draw/stage';
import { openSpeaker } from '@/engine/speaker';
import '@/bundles';
import '@/core/EngineMgr';

/** Milliseconds added to the page's clock. */
let clockOffset = 0;
const now = performance.now.bind(performance);
performance.now = () => now() + clockOffset;

/** The node that feeds the speakers. Howler also plays an empty buffer there, to unlock audio. */
let lastNode: AudioNode | null = null;
const connect = AudioNode.prototype.connect;
AudioNode.prototype.connect = function (this: AudioNode, ...args: unknown[]) {
  if (args[0] instanceof AudioDestinationNode && !(this instanceof AudioScheduledSourceNode)) lastNode = this;
  return Reflect.apply(connect, this, args) as AudioNode;
} as typeof connect;

/** Exposes the engine and a few probes to the test. */
const probe = {
  engine,
  /** Updates since the page opened. */
  updates: 0,
  /** Resolves once this many more updates have been drawn. */
  async play(updates: number): Promise<void> {
    const last = probe.updates + updates;
    while (probe.updates <= last) await new Promise(requestAnimationFrame);
  },
  skip(milliseconds: number): void {
    clockOffset += milliseconds;
  },
  /** Does what the system does during a phone call. */
  suspendAudio: (): Promise<void> => Howler.ctx.suspend(),
  /** The peak audio level. Speakers clip above 1. */
  async loudness(): Promise<number> {
    if (!lastNode) return 0;
    const analyser = lastNode.context.createAnalyser();
    lastNode.connect(analyser);
    await new Promise((resolve) => setTimeout(resolve, 60));
    const samples = new Float32Array(analyser.fftSize);
    analyser.getFloatTimeDomainData(samples);
    lastNode.disconnect(analyser);
    return Math.max(...samples.map(Math.abs));
  },
};

declare global {
  interface Window {
    probe?: typeof probe;
  }
}

engine.addBundles(
  import.meta.glob<engine.BundleParts>('/tests/browser/toys/index.ts', { import: 'default' }),
);

engine.addSystem('touches', () => probe.updates++);

async function open(): Promise<void> {
  openSpeaker();
  const draw = await openStage(document.querySelector('canvas')!);
  window.probe = probe;
  for (;;) {
    await engine.step();
    draw();
    await new Promise(requestAnimationFrame);
  }
}
void open();
