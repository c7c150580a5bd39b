/*
 * Checks which sounds reach the speaker as effects and music are requested, switched, saved and
 * interrupted by a hidden page. Each test gets a game with an initialised AudioMgr from listen(),
 * sends requests, and advances game time before it looks at the result. Effects are judged by the
 * recorded plays or the live entries in sound.effects, music by the track that is sounding.
 */
import { describe, expect, test, vi } from 'vitest';
import { EffectRank } from '@/ui/EffectGate';
import { install } from './game';

const RECORD = 'audio-release-setting';

async function listen(saved?: object) {
  const game = await install();
  // Has to be on disk before init(), or the saved settings could not apply from the start.
  if (saved) game.disk.setItem(RECORD, JSON.stringify(saved));
  await game.AudioMgr.init();
  const playSpy = vi.spyOn(game.output.speaker, 'play');
  const played = () => playSpy.mock.calls.map(([clip]) => clip.name);
  // Advances 0.1 s first, so that a request made just before can take effect. Null means silence,
  // be it switched off, hidden or at volume 0.
  const music = async () => {
    await game.play(0.1);
    return game.sound.musicPlays ? game.sound.music?.name : null;
  };
  return { ...game, played, music };
}

describe('effects', () => {
  // Each row maps a time in ms to the effect requested then, followed by the names that must be
  // heard. In the first row the request at 100 plays although those at 50 and 99 were dropped: the
  // gap counts from the last effect played, not the last one requested.
  test.each<[string, Record<number, string>, string[]]>([
    [
      'at most one effect plays per 100 ms',
      { 0: 'atk_hq', 50: 'atk_zhen', 99: 'atk_zhen', 100: 'atk_zhen' },
      ['atk_hq', 'atk_zhen'],
    ],
    [
      'pills do not suppress another weapon, nor shots the victory sound',
      { 0: 'atk_A', 5: 'atk_hq', 10: 'death', 20: 'win', 30: 'atk_A' },
      ['atk_A', 'atk_hq', 'death', 'win'],
    ],
    [
      'a death does not suppress a click or the boss',
      { 0: 'death', 10: 'Click', 20: 'Boss_appear' },
      ['death', 'Click', 'Boss_appear'],
    ],
    [
      'announcements are all heard, but none is doubled',
      { 0: 'gxhd', 10: 'Boss_appear', 20: 'gxhd', 30: 'Unlock' },
      ['gxhd', 'Boss_appear', 'Unlock'],
    ],
    ['the choice sound replaces its click', { 0: 'atk_A', 10: '3xua1', 11: 'Click' }, ['atk_A', '3xua1']],
  ])('%s', async (_, requests, expected) => {
    const { AudioMgr, clock, play, played } = await listen();
    for (const [at, name] of Object.entries(requests))
      clock.after(Number(at), () => AudioMgr.playEffect(name));
    await play(0.3);
    expect(played()).toEqual(expected);
  });

  test('a gun that fires at every update leaves two thirds of the time to other sounds', async () => {
    const { AudioMgr, play, played } = await listen();
    for (let update = 0; update < 60; update++) {
      AudioMgr.playEffect('atk_A', false, 'audio', undefined, EffectRank.Rapid);
      AudioMgr.playEffect('atk_zhen', false, 'audio', undefined, EffectRank.Rapid);
      AudioMgr.playEffect('atk_hq', false, 'audio', undefined, EffectRank.Rapid);
      await play(1 / 60);
    }
    const count = (name: string) => played().filter((one) => one === name).length;
    // 60 updates of 1/60 s make one second, which has room for ten plays 100 ms apart: 4 + 3 + 3.
    // The guns share them, though atk_A asks first at every update.
    expect(['atk_A', 'atk_zhen', 'atk_hq'].map(count)).toEqual([4, 3, 3]);
  });

  test('none is heard while the page is hidden', async () => {
    const { AudioMgr, hostEvents, play, sound } = await listen();
    AudioMgr.playEffect('win');
    await play(0.2);
    expect(sound.effects.size).toBe(1);
    hostEvents.emit('hide');
    AudioMgr.playEffect('fuhuo');
    await play(0.2);
    // Covers both effects: win, which was cut off by hiding, and fuhuo, which was requested while
    // hidden.
    expect(sound.effects.size).toBe(0);
  });

  test('a looping effect is stopped by its id, and all effects by the setting', async () => {
    const { AudioMgr, play, sound } = await listen();
    let id = 0;
    AudioMgr.playEffect('atk_fz', true, 'audio', (given) => (id = given));
    await play(10);
    expect([...sound.effects.keys()]).toEqual([id]);
    AudioMgr.stopEffect(id);
    expect(sound.effects.size).toBe(0);
    AudioMgr.playEffect('atk_fz', true);
    await play(0.2);
    AudioMgr.playEffect('win');
    // No time has passed since win was requested, so the switch must silence a fresh request as
    // well as the running loop.
    AudioMgr.switchEffect(false);
    await play(0.2);
    expect(sound.effects.size).toBe(0);
  });
});

test('the saved settings apply from the start, and changes are saved', async () => {
  const { AudioMgr, sound, disk, play } = await listen({ musicVolume: 1, effectVolume: 0.4 });
  // A saved music volume of 1 reaches the output as 0.7, while the record checked below keeps 1.
  // The saved object has no shakeOn, which then defaults to true.
  expect([sound.musicVolume, sound.effectVolume, AudioMgr.shakeOn]).toEqual([0.7, 0.4, true]);
  AudioMgr.switchShake(false);
  AudioMgr.setEffectVolume(0);
  await play(0.1);
  expect(JSON.parse(disk.getItem(RECORD)!)).toMatchObject({
    musicVolume: 1,
    effectOn: false,
    shakeOn: false,
  });
});

describe('music', () => {
  test('the last request wins, and the current track is never restarted', async () => {
    const { AudioMgr, music, played } = await listen();
    AudioMgr.playMusic('dt_bgm');
    AudioMgr.playMusic('fight_bgm');
    expect(await music()).toBe('fight_bgm');
    AudioMgr.playMusic('fight_bgm');
    AudioMgr.switchMusic(false);
    AudioMgr.playMusic('fight_bgm');
    expect(await music()).toBeNull();
    AudioMgr.switchMusic(true);
    // A single entry shows that dt_bgm was replaced before it started, and that switching back on
    // continued the track without a second play call.
    expect([await music(), played()]).toEqual(['fight_bgm', ['fight_bgm']]);
  });

  test('switching it on plays the track that was requested while it was off', async () => {
    const { AudioMgr, music } = await listen({ musicOn: false });
    // In the second round dt_bgm has already played, so switching on must choose the newer request
    // over resuming the old track.
    for (const track of ['dt_bgm', 'fight_bgm']) {
      AudioMgr.playMusic(track);
      expect(await music()).toBeNull();
      AudioMgr.switchMusic(true);
      expect(await music()).toBe(track);
      AudioMgr.switchMusic(false);
    }
  });

  test('pauses while the page is hidden, even if the track loads then; does not resume at volume 0', async () => {
    const { AudioMgr, hostEvents, music } = await listen();
    AudioMgr.playMusic('dt_bgm');
    hostEvents.emit('hide');
    expect(await music()).toBeNull();
    hostEvents.emit('show');
    expect(await music()).toBe('dt_bgm');
    AudioMgr.setMusicVolume(0);
    hostEvents.emit('hide');
    hostEvents.emit('show');
    expect(await music()).toBeNull();
  });

  test('a track that failed to load is retried', async () => {
    const { AudioMgr, music } = await listen();
    const { ResLoader } = await import('@/core/ResLoader');
    // Only the first load fails. The failed name must not count as the current track, or the
    // repeated request would be ignored.
    vi.spyOn(ResLoader, 'loadRes').mockResolvedValueOnce(null);
    AudioMgr.playMusic('dt_bgm');
    expect(await music()).toBeNull();
    AudioMgr.playMusic('dt_bgm');
    expect(await music()).toBe('dt_bgm');
  });
});

test('music requested while the page is hidden starts when it is shown', async () => {
  const { AudioMgr, hostEvents, music } = await listen();
  hostEvents.emit('hide');
  AudioMgr.playMusic('dt_bgm');
  expect(await music()).toBeNull();
  AudioMgr.resumeMusic();
  expect(await music()).toBeNull();
  hostEvents.emit('show');
  expect(await music()).toBe('dt_bgm');
});
