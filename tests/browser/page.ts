import { Howler } from 'howler';
import * as engine from '@/engine';
import { openStage } from '@/engine/draw/stage';
import { openSpeaker } from '@/engine/speaker';
import '@/bundles';
import '@/core/EngineMgr';

/** Milliseconds that the page's time runs ahead. */
let ahead = 0;
const now = performance.now.bind(performance);
performance.now = () => now() + ahead;

/** The engine for the test outside, and what it can't see itself. */
const hands = {
  engine,
  /** Updates since the page opened. */
  updates: 0,
  skip(milliseconds: number): void {
    ahead += milliseconds;
  },
  /** How loud it is, 0 to 1. */
  async loudness(): Promise<number> {
    if (!Howler.ctx) return 0;
    const ear = Howler.ctx.createAnalyser();
    Howler.masterGain.connect(ear);
    await new Promise((resolve) => setTimeout(resolve, 60));
    const samples = new Float32Array(ear.fftSize);
    ear.getFloatTimeDomainData(samples);
    Howler.masterGain.disconnect(ear);
    return Math.max(...samples.map(Math.abs));
  },
};

declare global {
  interface Window {
    hands?: typeof hands;
  }
}

engine.addBundles(
  import.meta.glob<engine.BundleParts>('/tests/browser/toys/index.ts', { import: 'default' }),
);

engine.addSystem('touches', () => hands.updates++);

async function open(): Promise<void> {
  openSpeaker();
  const draw = await openStage(document.querySelector('canvas')!);
  window.hands = hands;
  for (;;) {
    await engine.step();
    draw();
    await new Promise(requestAnimationFrame);
  }
}
void open();
