/*
 * Checks how the game chooses, remembers and applies a language, from the device setting to texts
 * and pictures on an open screen. The current language and the storage are shared by the tests, so
 * both are reset before each one. Texts are looked up in the i18n table that useTables supplies,
 * while lettering comes from the bundles that a test loads itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  findPicture,
  has,
  instantiate,
  Label,
  loadBundle,
  node,
  openScene,
  prefab,
  RichText,
  setPlatform,
  Sprite,
  storage,
} from '@/engine';
import '@/bundles';
import { I18nImage } from '@/core/I18nImage';
import {
  composed,
  getI18NText,
  getI18NText2,
  getLocal,
  getLocalAniStr,
  initLocal,
  LoadLocal,
  setLocal,
} from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { steps } from '../time';
import { useTables } from '../useTables';

useTables('i18n');

/** Lettering, as on the start button. */
const words = node('words', {}, has(Sprite, { path: 'home/kaishi_1' }), has(I18nImage, { url: 'kaishi_1' }));

beforeEach(() => {
  setLocal('en');
  initLocal();
  // Cleared last, because setLocal also saves its choice; otherwise "en" would count as the
  // player's own pick and outrank the device language.
  storage.clear();
});

test.each([
  ['zh-cn', null, 'zh'],
  ['zh_cn', 'xx', 'zh'],
  ['zh-tw', null, 'hk'],
  ['ko-kr', null, 'ko'],
  ['ja', null, 'ja'],
  ['eo', null, 'en'],
  ['en-us', 'ja', 'ja'],
])('device language %s with the saved choice %s gives %s', (language, picked, expected) => {
  setPlatform({ language });
  if (picked) storage.set('local_key', picked);
  LoadLocal();
  // The second value shows that loading does not write: "eo" falls back to "en" while local_key
  // stays null, and an unknown "xx" is ignored but left in place.
  expect([getLocal(), storage.get('local_key')]).toEqual([expected, picked]);
});

test('texts are found by either key; placeholders are filled verbatim, except that keys are translated', () => {
  const { strkey } = [...Excel.i18n_all.values()].find(({ zh }) => zh === '金币')!;
  expect([getI18NText(strkey), getLocalAniStr()]).toEqual(['Gold', '_en']);
  expect(getI18NText2('拥有数量：{1}', ['金币'])).toBe('Owned: Gold');
  const logged = vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
  // As a replacement pattern, "$&" would insert the matched placeholder, so it must come through
  // as plain text. One argument fills one occurrence: the second {1} stays, as does {2}, which has
  // no argument.
  expect(getI18NText2('{1} {2} {1}', ['$&'])).toBe('$& {2} {1}');
  expect(logged).toHaveBeenCalledOnce();
});

test("a prefab's images include the lettering in the current language", async () => {
  await Promise.all(['home', 'ja'].map((name) => loadBundle(name)));
  setLocal('ja');
  // The prefab names the picture in "home", so a fetch of the "ja" one proves that the language
  // was taken into account.
  const fetched = vi.spyOn(findPicture('ja/kaishi_1')!, 'fetch');
  await prefab('root', {}, words).fetch();
  expect(fetched).toHaveBeenCalled();
});

test('a switch changes texts, composed texts and images at once, including hidden ones', async () => {
  await Promise.all(['home', 'en', 'ja'].map((name) => loadBundle(name)));
  const root = openScene(
    instantiate(
      prefab(
        'root',
        {},
        node('plain', {}, has(Label, { string: '金币' })),
        node('hidden', { active: false }, has(RichText, { string: '取消' })),
        node('filled', {}, has(Label)),
        words,
      ),
    ),
  );
  const [plain, hidden, filled, lettering] = root.children;
  filled.getComponent(Label)!.say(composed('第{1}关', [3]));
  const expectShown = (texts: string[], bundle: string) => {
    const labels = [plain.getComponent(Label), hidden.getComponent(RichText), filled.getComponent(Label)];
    expect(labels.map((label) => label!.string)).toEqual(texts);
    expect(lettering.getComponent(Sprite)!.picture).toBe(findPicture(`${bundle}/kaishi_1`));
  };
  // A composed text that was overwritten stays overwritten.
  plain.getComponent(Label)!.say(composed('第{1}关', [9]));
  plain.getComponent(Label)!.string = '金币';
  expectShown(['Gold', 'Cancel', 'Chapter 3'], 'en');
  setLocal('ja');
  expectShown(['ゴールド', 'キャンセル', '第3章'], 'ja');
  // The Korean image must be downloaded first, and arrives after the next switch.
  setLocal('ko');
  setLocal('zh');
  await loadBundle('ko');
  // Gives the late Korean picture time to arrive, so that the check would notice if it replaced
  // the Chinese one, which lives in "home".
  await steps(3);
  expectShown(['金币', '取消', '第3关'], 'home');
  expect(storage.get('local_key')).toBe('zh');
});
