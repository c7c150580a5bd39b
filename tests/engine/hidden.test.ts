/*
 * Checks the two clocks of the engine on a simulated phone that is put away or suspended for an
 * hour. `clock.monotonic` counts time in use, and `clock.now` follows the date; both are in
 * milliseconds.
 */
import { expect, test } from 'vitest';
import { clock, nextUpdate } from '@/engine';
import { pickUpPhone, type Sleep } from '../phone';

const HOUR = 3600;

test.each<[Sleep, string]>([
  ['timers run', 'load'],
  ['frozen', ''],
])('while the game is hidden (%s) no time in use passes, but the date runs on', async (sleep, loaded) => {
  const phone = await pickUpPhone();
  const calls: string[] = [];
  clock.every(1000, () => calls.push('alarm'));
  await phone.play(0.5);
  void nextUpdate().then(() => calls.push('load'));
  const before = [clock.monotonic(), clock.now()];
  await phone.putAway(HOUR, sleep);
  expect([clock.monotonic() - before[0], Math.round((clock.now() - before[1]) / 1000)]).toEqual([0, HOUR]);
  // Where timers run, a pending update still arrives while hidden, so loading goes on, but the
  // alarm stays silent.
  expect(calls.join()).toBe(loaded);
  await phone.play(1);
  // Half a second before and one after make 1.5 seconds in use, so the alarm rings once and not
  // for the hidden hour.
  expect(calls.filter((call) => call === 'alarm')).toHaveLength(1);
});

test('a device that was suspended without a word skips no time in use, and knows the date at once', async () => {
  const phone = await pickUpPhone();
  await phone.play(0.5);
  const before = [clock.monotonic(), clock.now()];
  phone.suspend(HOUR);
  expect(Math.round((clock.now() - before[1]) / 1000)).toBe(HOUR);
  await phone.play(1);
  expect(clock.monotonic() - before[0]).toBeLessThan(1050);
});
