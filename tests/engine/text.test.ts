/*
 * Checks text from translation to line layout: labels, rich text and digits are built from small
 * prefabs and their laid out lines are compared. Sizes follow from the font size: the CJK
 * characters here are as wide as the font size, and a line is 1.2 times as high. The current
 * language is shared by every text, so it is put back after each test, before the world is
 * emptied.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Digits, has, instantiate, Label, node, Node, prefab, RichText, Size, Text, world } from '@/engine';

afterEach(() => {
  Text.speak('zh', (text) => text);
  world.destroyAllChildren();
});

/**
 * The first argument gives the node's properties, such as a fixed w and h; leaving them out makes
 * the node take its size from the text.
 */
const labelOn = (place: object, props: object) =>
  instantiate(prefab('text', place, has(Label, props))).getComponent(Label)!;
/**
 * Joins the styled pieces of each line, so a test can compare plain strings.
 */
const linesOf = (text: Text) =>
  text.flow.lines.map((line) => line.pieces.map((piece) => piece.text).join(''));

test('a label is translated, also when it comes from a prefab or is hidden, detached or composed', () => {
  const words: Record<string, string> = { 普通: 'Normal', '<b>普通</b>': '<b>Normal</b>' };
  const scene = world.addChild(
    instantiate(
      prefab(
        'scene',
        {},
        node('label', { active: false }, has(Label, { string: '普通' })),
        node('rich', {}, has(RichText, { string: '<b>普通</b>' })),
        node('away', {}, has(Label, { string: '普通' })),
        node('composed', {}, has(Label)),
      ),
    ),
  );
  const away = scene.find('away')!;
  const composed = scene.find('composed')!.getComponent(Label)!;
  // getText reads the language when it is called, so the result is right only if the label asks
  // again after the switch.
  composed.i18nData = { getText: () => `${words[Text.language === 'en' ? '普通' : ''] ?? '普通'} 3` };
  // The label is outside the scene during the switch and comes back afterwards. It is appended as
  // the last child, hence its place at the end of the expected list.
  away.removeFromParent();
  Text.speak('en', (text) => words[text] ?? text);
  scene.addChild(away);
  const shown = scene.getComponentsInChildren(Text).map((text) => [text.string, ...linesOf(text)]);
  expect(shown).toEqual([
    ['Normal', 'Normal'],
    ['<b>Normal</b>', 'Normal'],
    ['Normal 3', 'Normal 3'],
    ['Normal', 'Normal'],
  ]);
  Text.speak('zh', (text) => text);
  // The source string has to be kept beside the translation, since translating 'Normal' back with
  // this function would leave it as it is.
  expect(away.getComponent(Label)!.string).toBe('普通');
});

test("a node without a size takes its text's size at once, and so do its clones", () => {
  const label = labelOn({}, { string: '设置', fontSize: 50 });
  const size = label.getComponent(Size)!;
  // Two characters of 50 make 100, and one line is 50 × 1.2 = 60 high.
  expect([size.width, size.height]).toEqual([100, 60]);
  const copy = instantiate(label.node).getComponent(Label)!;
  copy.string = '设置\n很长的一行';
  // The clone keeps following its text: the longer line has five characters, 250 wide, and two
  // lines are 120 high.
  expect([copy.getComponent(Size)!.width, copy.getComponent(Size)!.height]).toEqual([250, 120]);
});

test('a text shrinks into its box, whole words first', () => {
  const title = labelOn({ w: 100, h: 60 }, { string: '恢复购买记录', fontSize: 40 });
  // Six characters of 40 need 240, so a box of 100 shrinks them to 100/240.
  expect(title.shrink).toBeCloseTo(100 / 240);
  const wrapped = labelOn({ w: 200, h: 80 }, { string: 'Congratulations, doctor', fontSize: 40, wrap: true });
  // The long word is wider than 200 at full size. It is kept whole, and the text shrinks until
  // that line fits.
  expect(linesOf(wrapped)).toEqual(['Congratulations,', 'doctor']);
  expect(wrapped.flow.width * wrapped.shrink).toBeLessThanOrEqual(200);
});

test.each([
  // No line starts with punctuation, words and numbers stay whole, and no character ends up alone on a line.
  ['更高概率出现的词条，真的。', 250, ['更高概率出现的', '词条，真的。']],
  ['医疗塔的停留时间 +2秒', 260, ['医疗塔的停留', '时间 +2秒']],
  ['Take the pill and go', 200, ['Take the', 'pill and go']],
  ['업그레이드 완료 보상', 170, ['업그레이드', '완료 보상']],
  // Japanese breaks between phrases: not before a particle, nor inside a compound verb.
  ['シャワーで虫を洗い流すと', 220, ['シャワーで虫を', '洗い流すと']],
  ['ゲームを読み込めませんでした', 300, ['ゲームを', '読み込めませんでした']],
  ['もう一度お試しください', 300, ['もう一度', 'お試しください']],
  ['もみローラーのかけら', 250, ['もみローラーの', 'かけら']],
  ['雷が2回連鎖（重複可）', 240, ['雷が2回連鎖', '（重複可）']],
])('lines of "%s" break well', (string, w, lines) => {
  const label = labelOn({ w }, { string, fontSize: 30 });
  expect(linesOf(label)).toEqual(lines);
  // Two lines of 30 × 1.2 = 36 each. Every row of the table expects exactly two lines.
  expect(label.getComponent(Size)!.height).toBe(72);
});

test('lines also break in browsers that know no words', async () => {
  const { Segmenter } = Intl;
  // The module may already be loaded with word support, so the cache is cleared and Segmenter
  // removed before importing it afresh. The finally puts Segmenter back even if the import fails,
  // as later tests share Intl.
  vi.resetModules();
  Reflect.deleteProperty(Intl, 'Segmenter');
  const { Break, breaksOf } = await import('@/engine/text/breaks').finally(() =>
    Object.assign(Intl, { Segmenter }),
  );
  // Puts a bar before each character that starts a new phrase, which makes the break table
  // readable.
  const phrases = (text: string) => {
    const breaks = breaksOf([...text]);
    return [...text].map((one, i) => (breaks[i] === Break.phrase ? `|${one}` : one)).join('');
  };
  expect(phrases('この虫は、先に強化しよう')).toBe('この|虫は、|先に|強化しよう');
});

test('a clamped text ends with dots inside its box', () => {
  const name = labelOn({ w: 130, h: 40 }, { string: '一个很长的名字', fontSize: 30, overflow: 'clamp' });
  // Three characters take 90 of 130; a fourth would leave just 10 for the dots.
  expect(linesOf(name)).toEqual(['一个很…']);
  const rule = {
    string: '第一行很长第二行很长第三行',
    fontSize: 30,
    overflow: 'clamp',
    wrap: true,
    align: 'left',
  };
  // Five characters fill a line of 150, and two lines of 36 fit into 75 where a third does not, so
  // the second line gives up characters for the dots.
  expect(linesOf(labelOn({ w: 150, h: 75 }, rule))).toEqual(['第一行很长', '第二行很…']);
});

test('rich text tolerates the loosely written tags of the tables', () => {
  const text = new Node().addComponent(RichText);
  // Packs the irregular forms together: spaces around names and equals signs, quoted and bare
  // values, a colour closed by a short tag, a lone < before a digit, and escaped brackets that
  // must come out as text.
  text.string =
    '<outline color=#000000 width = 3 > <color=#8df94d >宠物系统</color>需要 <color = "#ff0000">2</c>' +
    '</outline >血<3<br/><size=40><b>大</b></size><img src=common/gold width=50 height=20/>&lt;b&gt;';
  // A picture piece has no text, so its path is shown instead. The outline width is read only
  // where an outline is set; the declared 3 appears as 6.
  const seen = text.flow.lines.map(({ pieces }) =>
    pieces.map(({ text, style, picture }) => [
      text || picture?.path,
      style.color,
      style.outline && style.outlineWidth,
      style.size,
    ]),
  );
  expect(seen).toEqual([
    [
      [' ', null, 6, 30],
      ['宠物系统', '#8df94d', 6, 30],
      ['需要 ', null, 6, 30],
      ['2', '#ff0000', 6, 30],
      ['血<3', null, null, 30],
    ],
    [
      ['大', null, null, 40],
      ['common/gold', null, null, 30],
      ['<b>', null, null, 30],
    ],
  ]);
});

test('a number with a unit has the font of plain numbers, and a highlighted one that of its sentence', () => {
  const fontsOf = (text: Text) => text.flow.lines[0].pieces.map(({ style }) => style.face.family);
  // Each label yields the family of its first piece, so the comparison needs no font names.
  const [number, duration] = ['1300', '0.8s'].map((string) => fontsOf(labelOn({}, { string }))[0]);
  expect(duration).toBe(number);
  const text = new Node().addComponent(RichText);
  text.string = '伤害<color=#ff0000>20%</color>';
  const [word, highlighted] = fontsOf(text);
  expect(highlighted).toBe(word);
});

test('digits accept text, colour and size like a label', () => {
  const hp = instantiate(prefab('hp', {}, has(Digits))).getComponent(Label)!;
  hp.string = '1.5w';
  const narrow = hp.getComponent(Size)!.width;
  hp.fontSize = 66;
  hp.color.set('#ff0000');
  // The width is expected to double at size 66, so digits start at 33 and their width grows in
  // proportion to the size.
  expect(hp.getComponent(Size)!.width).toBeCloseTo(2 * narrow);
  const copy = instantiate(hp.node).getComponent(Digits)!;
  expect([copy.string, copy.fontSize, copy.color.hex]).toEqual(['1.5w', 66, 0xff0000]);
});
