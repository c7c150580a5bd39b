import { Howler } from 'howler';
import * as engine from '@/engine';
import { openStage } from '@/engine/draw/stage';
import { openSpeaker } from '@/engine/speaker';
import '@/bundles';
import '@/core/EngineMgr';

/** Milliseconds added to the page's clock. */
let clockOffset = 0;
const now = performance.now.bind(performance);
performance.now = () => now() + clockOffset;

/** Exposes the engine and a few probes to the test. */
const probe = {
  engine,
  /** Updates since the page opened. */
  updates: 0,
  skip(milliseconds: number): void {
    clockOffset += milliseconds;
  },
  /** Does what the system does during a phone call. */
  suspendAudio: (): Promise<void> => Howler.ctx.suspend(),
  /** The peak audio level, from 0 to 1. */
  async loudness(): Promise<number> {
    if (!Howler.ctx) return 0;
    const analyser = Howler.ctx.createAnalyser();
    Howler.masterGain.connect(analyser);
    await new Promise((resolve) => setTimeout(resolve, 60));
    const samples = new Float32Array(analyser.fftSize);
    analyser.getFloatTimeDomainData(samples);
    Howler.masterGain.disconnect(analyser);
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
