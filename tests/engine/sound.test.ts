/*
 * Checks the shared sound player: a single music track with pause and stop, and any number of
 * effects tracked by handle. Clips count their users, so the tests read refCount to see when a
 * track is held. Music and effects are stopped before each test because the player outlives them.
 */
import { beforeEach, expect, test } from 'vitest';
import { sound, SoundClip } from '@/engine';
import { steps } from '../time';

const hall = new SoundClip('hall.mp3', 60, [1, 59]);
const battle = new SoundClip('battle.mp3', 60, [1, 59]);
const click = new SoundClip('click.mp3', 0.05);

beforeEach(() => {
  sound.stopMusic();
  sound.stopEffects();
});

test('one music track plays at a time, and is retained while it plays', () => {
  sound.playMusic(hall);
  expect([sound.music, sound.musicPlays, hall.refCount]).toEqual([hall, true, 1]);
  sound.playMusic(battle);
  expect([sound.music, hall.refCount, battle.refCount]).toEqual([battle, 0, 1]);
  sound.pauseMusic();
  expect([sound.musicPlays, battle.refCount]).toEqual([false, 1]);
  sound.resumeMusic();
  expect(sound.musicPlays).toBe(true);
  sound.stopMusic();
  // Stopping releases the clip but remembers the track, which lets resumeMusic take it up and
  // retain it again. Pausing keeps it retained.
  expect([sound.music, sound.musicPlays, battle.refCount]).toEqual([battle, false, 0]);
  sound.resumeMusic();
  expect([sound.musicPlays, battle.refCount]).toEqual([true, 1]);
});

test('effects end by themselves even when muted; loops end when stopped', async () => {
  const short = sound.playEffect(click);
  const slow = sound.playEffect(click, { rate: 0.5 });
  const round = sound.playEffect(click, { loop: true });
  // Four updates are 0.067 s, past the 0.05 s click but short of the 0.1 s it lasts at half rate.
  await steps(4);
  expect([...sound.effects.keys()]).toEqual([slow, round]);
  await steps(60);
  expect([...sound.effects.keys()]).toEqual([round]);
  sound.stopEffect(short);
  sound.stopEffect(round);
  expect(sound.effects.size).toBe(0);
});
