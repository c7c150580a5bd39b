/*
 * Checks which string literals in TypeScript source count as text shown to the player, and what is
 * recorded about them. Sources are passed inline with a file name, which comes back in the message
 * for a syntax error.
 */
import { expect, test } from 'vitest';
import { stringsIn } from '../../tools/content/texts/strings';

/**
 * stringsIn also returns entries marked hidden, so an empty result here means that nothing was
 * found or that it was hidden.
 */
const shown = async (source: string) =>
  (await stringsIn('file.ts', source)).filter(({ hidden }) => !hidden).map(({ text }) => text);

test.each([
  ["label.text = '开始战斗';", ['开始战斗']],
  ["has(Label, { text: '设置' })", ['设置']],
  ["const names = ['普通', '困难'] as const;", ['普通', '困难']],
  ["showToast(won ? '胜利' : '失败');", ['胜利', '失败']],
  // Comparisons, keys, types, imports and log lines are never shown.
  ["if (row.name === '战令') open();", []],
  ["switch (name) { case '月卡': open(); }", []],
  ["enum PropId { 金币 = 1001, '钻石' = 1002 } PropId['金币'];", []],
  ["const pages = { '商城': 1 };", []],
  ["type Name = '金币' | '钻石';", []],
  ["console.log('云存档为空'); throw new TypeError('坏了');", []],
  ["LogMgr.error('获取失败', id);", []],
])('%s', async (source, texts) => {
  expect(await shown(source)).toEqual(texts);
});

test('a composed text is found, with the function it is passed to', async () => {
  const found = await stringsIn('file.ts', "\nAudioMgr.getInstance().playEffect('win');\nset(`第${n}章`);");
  expect(found).toEqual([
    expect.objectContaining({ text: 'win', line: 2, call: expect.stringMatching(/playEffect$/) }),
    expect.objectContaining({ text: '第{1}章', line: 3, composed: true }),
  ]);
});

test('a syntax error is reported with its location', async () => {
  // Line and column count from 1: "const b = " takes ten characters, so the stray semicolon is at
  // column 11.
  await expect(stringsIn('bundles/a.ts', 'const a = 1;\nconst b = ;')).rejects.toThrow(
    /^bundles\/a\.ts:2:11: /,
  );
});
