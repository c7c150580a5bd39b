/*
 * Checks the small helpers of the framework one by one: texts, logging, events, chains, launch
 * parameters, merging, URLs, versions and templates. Several of them keep state for the whole
 * process, such as the log configuration, the stored launch parameters and the loaded templates.
 * Log lines are captured and mocks are restored after each test, and a test that changes other
 * shared state has to order its steps with that in mind.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { faults, http, HttpResponse, storage } from '@/engine';
import { Chain } from '@/framework/base/Chain';
import { DefaultEventEmitter } from '@/framework/base/DefaultEventEmitter';
import { ErrorCode } from '@/framework/base/ErrorCode';
import { i18n, I18n } from '@/framework/base/I18n';
import { Launcher_Browser, Launcher_Wechat } from '@/framework/base/Launcher';
import { ObjectUtls } from '@/framework/base/ObjectUtls';
import { messageFormat, repleaceVariables } from '@/framework/base/textFormat';
import { isSafeForCredentials } from '@/framework/base/urls';
import { UUID } from '@/framework/base/UUID';
import { Version } from '@/framework/base/Version';
import { formatLogTime } from '@/framework/log/ConsoleAppender';
import { Log } from '@/framework/log/Log';
import { LogPoster } from '@/framework/log/LogPoster';
import { TemplateDefinition } from '@/framework/templates/TemplateDefinition';
import { Templates } from '@/framework/templates/Templates';
import { logLines, useLogCapture } from './network';

useLogCapture();
afterEach(() => vi.restoreAllMocks());

test('messages fall back along the locale chain, then to the default text or the key', () => {
  const texts = new I18n();
  // An empty text counts as missing, so `empty` comes from zh. The argument "$&" has a special
  // meaning in a replacement string of `String.replace` and must be inserted as it stands.
  const localeMessages = {
    zh_CN: { a: 'x{0}y{ 0 }', empty: '' },
    zh: { b: 'B', empty: 'E' },
    en: { b: 'en' },
  };
  texts.configure({ defaultLocale: 'zh_CN', localeMessages });
  expect([texts.tt('a', ['$&']), texts.t('b'), texts.t('empty'), texts.t('b', { locale: 'en' })]).toEqual([
    'x$&y$&',
    'B',
    'E',
    'en',
  ]);
  // The hyphen matches neither zh_CN nor its parent zh, so `b` is no longer found. A key that is
  // returned for want of a text is not formatted, which leaves its {0} in place.
  texts.locale = 'zh-CN';
  expect([texts.tt('b{0}', [1]), texts.t('b', { defaultMsg: 'none' })]).toEqual(['b{0}', 'none']);

  const code = ErrorCode.from('{"code":"Shop.Closed"}');
  // The message is looked up when it is read, so the same object shows the key now and "Closed"
  // once the texts are configured.
  expect(code.message).toBe('ErrorCode.Shop.Closed');
  i18n.configure({ defaultLocale: 'en', localeMessages: { en: { 'ErrorCode.Shop.Closed': 'Closed' } } });
  expect([String(code), code.equals(code.duplicate('other')), code.equals('Shop.Closed')]).toEqual([
    'Closed',
    true,
    false,
  ]);
});

// The two functions differ on zero: the first inserts it, the second leaves the placeholder. An
// inherited property such as `constructor` is not a value either.
test('placeholders without a value stay in place', () => {
  expect(messageFormat('{0}-{1}-{2}', 'a', undefined, 0)).toBe('a-{1}-0');
  expect(repleaceVariables('{ a }{b}{constructor}', { a: 1, b: 0 })).toBe('1{b}{constructor}');
});

// The loggers exist before the configuration. Other has no category and takes the default one,
// whose level "info" drops the debug line. Level names ignore case, and an unknown appender name
// is passed over.
test('loggers follow a later configuration, and an unknown level silences them', () => {
  const loggers = ['Client', 'Other', 'Odd'].map((name) => Log.getLogger(name));
  const category = (level: string) => ({ level, appenders: ['lines', 'missing'] });
  Log.configure({
    appenders: { lines: { type: 'Capture' } },
    categories: { default: category('info'), Client: category('ERROR'), Odd: category('loud') },
  });
  for (const logger of loggers) for (const level of ['debug', 'warn', 'error'] as const) logger[level]('x');
  expect(logLines).toEqual(['Client ERROR x', 'Other WARN x', 'Other ERROR x']);
  // Months count from 0, so 2 is March. The single letters in "H:m" print without a leading zero.
  const time = new Date(2026, 2, 5, 7, 4, 9, 45);
  expect([formatLogTime(time), formatLogTime(time, 'H:m')]).toEqual(['2026/03/05 07:04:09+045', '7:4']);
});

test('console output is posted and still printed, even if a poster throws', () => {
  // Both the console method and the transport are replaced, so nothing is printed or sent for
  // real.
  const print = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const send = vi.spyOn(http, 'transport').mockResolvedValue(new HttpResponse(200));
  const poster = LogPoster.newLogPosterFuncForUrl('https://logs.test');
  // This poster throws on each call and is added first, so the next one gets its turn only if the
  // error is caught.
  LogPoster.addPosterFunc(() => expect.unreachable());
  LogPoster.addPosterFunc(poster);
  console.warn('a', { b: 1 });
  // After the removal, "later" is still printed but no longer posted: two prints, one request.
  LogPoster.removePosterFunc(poster);
  console.warn('later');
  expect(print).toHaveBeenCalledTimes(2);
  expect(send.mock.calls.map(([{ body }]) => JSON.parse(String(body)))).toEqual([
    { instanceUUID: LogPoster.instanceUUID(), level: 'warn', datas: ['a', { b: 1 }] },
  ]);
});

// The first emit works on the listeners present at its start, so `removed` still runs although the
// listener before it takes it off and then throws. The second emit finds no listener and returns
// false, yet the observer hears both. The thrown error goes to `faults.sink` once.
test('an event reaches the listeners that it started with, then the observers, despite errors', () => {
  const reported = vi.spyOn(faults, 'sink').mockImplementation(() => {});
  const events = new DefaultEventEmitter();
  const calls: unknown[] = [];
  const removed = () => calls.push('removed');
  events.once('e', () => {
    events.off('e', removed, {});
    events.off('e', removed);
    throw new Error('broken');
  });
  events.on('e', removed);
  events.addObserver((...args) => calls.push(args));
  expect([events.emit('e', 1), events.emit('e', 2)]).toEqual([true, false]);
  expect([calls, reported.mock.calls.length]).toEqual([['removed', ['e', 1], ['e', 2]], 1]);
});

// The calls build c, then a c, then a b c, then d a b c. Removing b leaves d a c, and a second
// removal returns false.
test('a chain keeps its order and refuses foreign nodes', () => {
  const [a, b, c, d] = [{}, {}, {}, {}];
  const chain = new Chain<object>();
  chain.addLast(c);
  chain.addFirst(a);
  chain.addAfter(a, b);
  chain.addBefore(a, d);
  expect(() => new Chain().addLast(a)).toThrow('node alreay in another chain');
  expect([chain.remove(b), chain.remove(b), chain.size]).toEqual([true, false, 3]);
  // Walks both ways, with each node turned into its index in [a, b, c, d]; the end of the chain
  // gives -1.
  const links = [chain.first, chain.next(d), chain.next(a), chain.prev(c), chain.next(c)];
  expect(links.map((node) => [a, b, c, d].indexOf(node!))).toEqual([3, 0, 2, 0, -1]);
  expect(() => chain.addAfter(b, {})).toThrow('invalid ref node');
});

// The second launcher starts with parameters already stored, so its own are not recorded. Its
// result lays b, debug and c over the stored a. A value ends at a second "=", a bare name reads as
// "true", and escapes are not decoded.
test('launch parameters overlay those of the first start', () => {
  new Launcher_Browser({ search: '?a=1&b=2' }).recordLaunchParametersIfFirstBoot();
  const later = new Launcher_Browser({ search: '?b=3=4&debug&c=x%20y' });
  later.recordLaunchParametersIfFirstBoot();
  expect(later.getLaunchParameters()).toEqual({ a: '1', b: '3', debug: 'true', c: 'x%20y' });
  expect(later.getLaunchParameters(true)).not.toHaveProperty('a');
  const wechat = new Launcher_Wechat({
    getLaunchOptionsSync: () => ({ query: { b: 'launch' } }),
    getEnterOptionsSync: () => ({ query: { e: 'enter' } }),
  });
  expect([wechat.getLaunchParameters(), wechat.getEnterParameters()]).toEqual([
    { a: '1', b: 'launch' },
    { e: 'enter' },
  ]);
  // A stored text that does not parse gives no parameters and one log line instead of an
  // exception.
  storage.set('orvant_lp_firstBoot', '{broken');
  expect([later.getFirstBootLaunchParameters(), logLines.length]).toEqual([{}, 1]);
});

test('overrideCopy merges deeply and ignores keys that lead to prototypes', () => {
  const target = { a: { b: 1, c: 2 }, list: [1, 2], gone: { x: 1 } };
  // It has to go through `JSON.parse`, which makes "__proto__" an ordinary own key; in an object
  // literal it would set the prototype.
  const hostile = '"__proto__":{"hacked":1},"constructor":{"prototype":{"hacked":1}},"toString":{"hacked":1}';
  ObjectUtls.overrideCopy(target, JSON.parse(`{"a":{"b":5},"list":[9],"gone":null,"d":4,${hostile}}`));
  // Arrays merge by index, so [9] over [1, 2] gives [9, 2], while null replaces a whole object.
  expect(target).toMatchObject({ a: { b: 5, c: 2 }, list: [9, 2], gone: null, d: 4 });
  expect(['hacked' in target, 'hacked' in {}, 'hacked' in Object.prototype.toString]).toEqual([
    false,
    false,
    false,
  ]);
});

test.each([
  ['https://api.example.com', true],
  ['http://localhost:8180', true],
  ['http://192.168.1.5:8180', true],
  ['http://api.example.com', false],
  ['http://127.0.0.1.example.com', false],
  ['http://localhost@example.com', false],
  ['http://172.32.0.1', false],
  ['', false],
])('credentials may go to "%s": %s', (url, safe) => expect(isSafeForCredentials(url)).toBe(safe));

// Compared as text, 1.10 would come before 1.2. Missing parts read as 0, "09" as 9, and the fourth
// part may be a word.
test('versions compare by number without their fourth part, and random UUIDs are version 4', () => {
  const sorted = ['1.10.0', ' 1.09.9.x ', '', '1.2']
    .map((text) => new Version(text))
    .sort(Version.comparator);
  expect(sorted.join(' ')).toBe('0.0.0.0 1.2.0.0 1.9.9.x 1.10.0.0');
  expect(String(UUID.randomUUID())).toMatch(/^\w{8}-\w{4}-4\w{3}-[89ab]\w{3}-\w{12}$/);
  expect(() => UUID.fromString('1234')).toThrow('invalid UUID');
});

describe('templates', () => {
  afterEach(() => Templates.clear());
  const bundleOf = (files: Record<string, unknown>) => ({
    loadJson: async (path: string) => files[path] ?? Promise.reject(new Error(`no ${path}`)),
  });

  test('tables are read below "templates/", merged in file order and passed through their hooks', async () => {
    const steps: unknown[] = [];
    const items = new TemplateDefinition<{ id?: number; name?: string; cost: object }>('Item').config({
      // Called for each row. A field with `initData` receives its cell through that method, and
      // `onAfterRead` runs once the row is filled.
      creator: () => ({
        cost: { initData: (cell: unknown) => steps.push(cell) },
        onAfterRead: () => steps.push('read'),
      }),
      onAllLoadDone: () => steps.push('done'),
    });
    const table = (name: string) => [
      ['id', 'name', 'cost'],
      [1, name, `${name} cost`],
    ];
    // Only the final ".json" is cut from a file name, so "a.b.json" is read from "templates/a.b".
    // `_config` holds settings and is not a table.
    const meta = { Item: ['a.b.json', 'c.json'], _config: { locale: 'zh-CN' } };
    await Templates.load(
      bundleOf({ 'templates/meta': meta, 'templates/a.b': table('old'), 'templates/c': table('new') }),
    );
    expect(steps).toEqual(['old cost', 'read', 'new cost', 'read', 'done']);
    // Both rows have the id 1. The later file wins the lookup, but `all` lists both. Unsetting the
    // id removes the new row, and the old one does not return to the lookup.
    expect([items.all().length, items.require('1').name]).toEqual([2, 'new']);

    items.set(1, undefined);
    expect(items.all().map(({ name }) => name)).toEqual(['old']);
    expect(() => items.require(1)).toThrow('template not found: Item/1');
    // The rows were loaded for zh-CN, so another locale has none.
    Templates.config({ locale: 'en' });
    expect(items.all()).toEqual([]);
    Templates.config({});
  });

  test('a missing table fails the load', async () => {
    // The meta file lies outside "templates/" here and is still found, so the failure comes from
    // the table.
    await expect(Templates.load(bundleOf({ meta: { Item: ['gone.json'] } }))).rejects.toThrow('no gone');
  });
});
