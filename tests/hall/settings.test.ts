import { expect, onTestFinished, test, vi } from 'vitest';
import { storage, Toggle } from '@/engine';
import { GameStatistics } from '@/core/GameStatistics';
import { LANGUAGE_KEY } from '@/core/languages';
import { getLocal, setLocal } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../eyes';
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
  expect([called, overHall()]).toEqual([
    ['terms', 'privacy', 'feedback', 'consent', 'restore'],
    ['UI_Setting'],
  ]);
});
