/*
 * Judges synthesized audio by its numbers: loudness, repeatable output, seamless loops and the
 * header of an encoded MP3. Recipes go through effects and render, a score goes straight to
 * render, and the samples that come back are measured or compared.
 */
import { describe, expect, test } from 'vitest';
import { mp3 } from '../../tools/content/sounds/mp3';
import { loudness } from '../../tools/sound/level';
import { marimba } from '../../tools/sound/instruments';
import { effects, render } from '../../tools/sound/recipe';
import type { Score } from '../../tools/sound/score';
import { RATE, strike, tone } from '../../tools/sound/synth';

describe('an effect', () => {
  // One recipe is a tone at a fiftieth of its amplitude, the other a drum strike. Both must land
  // within 1 of the group's level, so the level has to come from the group and not from the
  // recipe.
  const made = { quiet: () => tone('C5', 0.4).map((x) => x / 50), loud: () => strike('drum', 'C4', 0.4) };

  test.each([
    ['hit', -26],
    ['weapon', -22],
  ] as const)('is as loud as its group: %s', (group, level) => {
    for (const [name, recipe] of Object.entries(effects(group, made))) {
      expect(Math.abs(loudness(render(name, recipe).samples) - level)).toBeLessThan(1);
    }
  });

  test('is deterministic and never clips', () => {
    const { loud } = effects('event', made);
    const { samples } = render('loud', loud);
    expect(render('loud', loud).samples).toEqual(samples);
    expect(samples.reduce((most, x) => Math.max(most, Math.abs(x)), 0)).toBeLessThan(0.9);
  });
});

test('music loops seamlessly', () => {
  const score: Score = {
    beat: 0.05,
    form: 'A',
    mids: 0,
    chords: { A: 'C | F | G7 | C' },
    parts: { tune: { play: marimba, level: 0, A: 'C5 . E5! G5? | x . . .' } },
  };
  const { samples, loop } = render('tune', score);
  const [start, end] = loop!.map((seconds) => Math.round(seconds * RATE));
  // The loop has to last 32 beats of 0.05, which is 1.6 seconds.
  expect((end - start) / RATE).toBeCloseTo(8 * 4 * 0.05, 5);
  // Samples on both sides of the two loop points are compared, so jumping from end back to start
  // makes no audible step.
  for (let i = -1000; i < 1000; i += 100) expect(samples[end + i]).toBeCloseTo(samples[start + i], 6);
});

test('an MP3 declares its padding', async () => {
  const samples = tone('A4', 0.5);
  const file = await mp3(samples);
  const info = file.indexOf('Info');
  expect(info).toBe(21);
  const frames = file.readUInt32BE(info + 8);
  const delayAndPadding = file.readUIntBE(info + 37, 3);
  // Three bytes hold two 12-bit numbers, delay first: 0x240123 would give 576 and 291.
  const [delay, padding] = [delayAndPadding >> 12, delayAndPadding & 0xfff];
  // A frame holds 1152 samples, so the encoded length is rounded up. Subtracting delay and padding
  // must give back the exact input length.
  expect(frames * 1152 - delay - padding).toBe(samples.length);
  expect(file.readUInt32BE(info + 12)).toBe(file.length);
});
