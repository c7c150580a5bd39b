/*
 * Drives the settings popup over the open hall: the choice of language, the switch and slider of
 * music and effects, and the links that an app adds. openSettings opens the hall and then the
 * popup for each test. The checks look past the popup at what it changes, namely the stored
 * locale, the sound system and the calls that reach the host.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Size, Slider, sound, storage, Toggle } from '@/engine';
import { GameStatistics } from '@/core/GameStatistics';
import { LANGUAGE_KEY } from '@/core/languages';
import { getLocal, setLocal } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { AudioMgr } from '@/ui/AudioMgr';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { until, wait } from '../time';
import { openHall, overHall, press, useHall } from './hall';

useHall();

async function openSettings(): Promise<void> {
  await openHall();
  void UIManager.open('common', 'UI_Setting');
  await wait(0.5);
}

const checkedLanguages = () =>
  seen('ToggleGroup')!
    .getComponentsInChildren(Toggle)
    .flatMap(({ checked, node }) => (checked ? node.name : []));

test('a chosen language is saved and changes the popup and the hall behind it', async () => {
  // The locale outlives the test, so it is put back for the tests that follow.
  onTestFinished(() => setLocal('zh'));
  setLocal('ko');
  await until(() => storage.get(LANGUAGE_KEY) === 'ko');
  await openSettings();
  expect(checkedLanguages()).toEqual(['ko']);
  await press('en');
  await until(() => read('heading') === 'Language');
  expect([getLocal(), storage.get(LANGUAGE_KEY), checkedLanguages()]).toEqual(['en', 'en', ['en']]);
  expect(texts(seen('tabFighting')!)).toEqual(['Battle']);
  await press('closeBtn');
  expect(overHall()).toEqual([]);
});

test.each([
  ['music', 'musicSilder', 'swichMusicBtn', async () => sound.musicPlays && sound.musicVolume > 0],
  [
    'effects',
    'soundSilder',
    'swichSoundBtn',
    async () => {
      // Silences effects left from earlier moves, so that a playing one can only be the one
      // started here.
      sound.stopEffects();
      AudioMgr.playEffect('win');
      await wait(0.15);
      return sound.effects.size > 0 && sound.effectVolume > 0;
    },
  ],
])(
  '%s are heard when they are on and not at 0, in whatever order that was set',
  async (_, bar, button, isHeard) => {
    await openSettings();
    await wait(0.7);
    const slider = seen(bar)!.getComponent(Slider)!;
    const toggle = seen(button)!.getComponent(Toggle)!;
    // `x` is the left edge of the bar, so a tap there sets 0, and one at `x + width / 2` sets a
    // middle value.
    const { x, y, width } = slider.getComponent(Size)!.worldBounds;
    const left = { x, y };
    const moves = [() => tap(left), () => tap({ x: x + width / 2, y }), () => tap(toggle.node)];
    // Three moves in three places make 27 sequences. Each starts where the one before ended, and
    // the rule is checked after each of the 81 moves.
    for (const first of moves)
      for (const second of moves)
        for (const third of moves)
          for (const move of [first, second, third]) {
            await move();
            expect(await isHeard()).toBe(toggle.checked && slider.progress > 0);
          }
  },
);

test('the web release shows no links', async () => {
  await openSettings();
  expect(seen('links')).toBeNull();
});

test("an app's links reach its host, and consent is offered once the device is known to need it", async () => {
  const called: string[] = [];
  const note = (name: string) => () => void called.push(name);
  let locate!: (isInEea: boolean) => void;
  const app = {
    App: {
      gotoTermsServiceStatic: note('terms'),
      gotoPrivacyPolicyStatic: note('privacy'),
      showFeedback: note('feedback'),
    },
    AppUtil: {
      // Keeps the listener for later and at once reports a device outside the EEA, so the consent
      // button starts hidden.
      inEeaForGDPRListen: (listener: typeof locate) => (locate = listener)(false),
      showGDPRDialogStatic: note('consent'),
    },
  };
  vi.spyOn(ports, 'app', 'get').mockReturnValue(app as unknown as typeof ports.app);
  vi.spyOn(GameStatistics, 'purchase_Config', 'get').mockReturnValue(1);
  vi.spyOn(GameStatistics, 'restoreProducts').mockImplementation(note('restore'));
  await openSettings();
  expect([seen('GDPR'), seen('duiHuanBtn')]).toEqual([null, null]);
  locate(true);
  for (const name of ['termsBtn', 'privacyBtn', 'feedbackBtn', 'GDPR', 'HuiFuGouMai']) await press(name);
  // The settings stay open: the links hand over to the host without a popup of their own.
  expect([called, overHall()]).toEqual([
    ['terms', 'privacy', 'feedback', 'consent', 'restore'],
    ['UI_Setting'],
  ]);
});
