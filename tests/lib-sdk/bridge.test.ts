/*
 * Tests the layer between the game and its native host, in both directions. loadSdk starts the SDK
 * on a simulated Android or iOS, or without a system, and records its calls and log lines; reply
 * plays the host answering, which reaches the listeners through EventManager. A table sets SDK
 * methods beside the exact call expected on each system. The later tests cover the redirected
 * console, the path helpers, the shim of `mg` and the touch helper.
 */
import { describe, expect, test, vi } from 'vitest';
import { installMgShim } from '@/framework/libs/mgShim';
import { SdkEventEmitter } from '@/lib-sdk/core/SdkEventEmitter';
import { PathHelper } from '@/lib-sdk/modules/PathHelper';
import { isolateGlobals, loadSdk, type Sdk } from './sdk';

/**
 * How a Java method signature spells a string: `(${S})V` takes one string and returns nothing.
 */
const S = 'Ljava/lang/String;';

describe('the emitter', () => {
  test('calls a snapshot of its listeners; `only` replaces them and `off` removes the first match', () => {
    const emitter = new SdkEventEmitter<'x', void>();
    const heard: string[] = [];
    const listener = (name: string) => () => void heard.push(name);
    const owner = {};
    // `removed` is declared below, which works because the callback runs at the first emit. By
    // then the snapshot is taken, so that listener is still called this once, though it is already
    // removed.
    expect(emitter.once('x', () => emitter.offUUID(removed))).toBe('x_1');
    const removed = emitter.on('x', listener('removed'));
    emitter.on('x', listener('first'), owner);
    emitter.on('x', listener('second'), owner);
    emitter.emit('x');
    emitter.off('x', owner);
    emitter.emit('x');
    emitter.only('x', listener('only'));
    emitter.emit('x');
    // Adds nothing: a listener set by `only` is used up by one call.
    emitter.emit('x');
    expect(heard).toEqual(['removed', 'first', 'second', 'second', 'only']);
  });

  test('a throwing listener stops nobody, and a one-shot listener can register itself again', () => {
    const emitter = new SdkEventEmitter<'x', void>();
    // Registers itself while it is being called. The new entry has to wait for the next emit, so
    // two emits give two calls.
    const retry = vi.fn((): void => void emitter.once('x', retry));
    emitter.once('x', () => {
      throw new Error('broken');
    });
    emitter.once('x', retry);
    expect(() => emitter.emit('x')).toThrow('broken');
    emitter.emit('x');
    expect(retry).toHaveBeenCalledTimes(2);
  });
});

test('the entries parse JSON objects and lists, and pass everything else on unchanged', async () => {
  const { GameHelper, reply } = await loadSdk('Android');
  const received: unknown[] = [];
  // Text such as '7' and 'true' arrives as a string and not as a number or boolean, and the
  // malformed '{cut' raises no error.
  GameHelper.EventManager.on('afterVideo', (data) => received.push(data));
  for (const data of ['{"result":0}', '[1]', '7', 'true', 'null', '{cut', { a: 1 }])
    reply('afterVideo', data);
  // The second entry takes just a name and finds the data in the global of that name.
  vi.stubGlobal('afterVideo', '{"stored":1}');
  Reflect.get(globalThis, '_callToJSMethod')('afterVideo');
  expect(received).toEqual([{ result: 0 }, [1], '7', 'true', 'null', '{cut', { a: 1 }, { stored: 1 }]);
});

test('start-up calls the host in order, once', async () => {
  const agent = vi.fn(() => ({}));
  const { GameHelper, startCalls, calls } = await loadSdk('Android', {
    results: { isPocoTestStatic: true },
    globals: { createAutomationAgent: agent, automationAgent: undefined },
  });
  expect(startCalls).toEqual([
    ['getPackageName', `()${S}`],
    ['onEnterGame', `(${S})V`, '__home'],
    ['isPocoTestStatic', '()Z'],
    ['startGameForH5Static', '()V'],
    ['isVideoReadyStatic', '()Z'],
  ]);
  const done = vi.fn();
  // A second init reports back at once and neither calls the host nor creates another agent.
  GameHelper.init(done);
  expect([calls(), done.mock.calls.length, agent.mock.calls.length]).toEqual([[], 1, 1]);
});

test.each([
  ['no bridge', undefined, {}],
  ['a missing class', 'Android', { results: { getPackageName: 'java.lang.ClassNotFoundException: x' } }],
  ['a throwing bridge', 'iOS', { bridge: { callStaticMethod: () => JSON.parse('{') } }],
] as const)('with %s every call returns its neutral value', async (_, os, options) => {
  const { GameHelper, calls } = await loadSdk(os, options);
  const { App, Pay, AdsFunc } = GameHelper;
  // A neutral value isn't simply false or 0: isShowPolicy gives true and getStartNum 1. The empty
  // list at the end shows that none of these calls was recorded at the bridge.
  expect([
    GameHelper.isSupport(),
    App.getOnlineConfigParams('key'),
    App.isShowPolicy(),
    App.getStartNum(),
    App.getATTrackState(),
    App.getFilesFromDirectory('x'),
    Pay.isSupportPayStatic(),
    AdsFunc.showVideoStatic({}),
    calls(),
  ]).toEqual([false, '', true, 1, 2, [], false, false, []]);
});

type Use = (sdk: Sdk['GameHelper']) => unknown;

// Each row holds the Android call, as method, signature and arguments, and the iOS call, as
// selector and arguments. The two can differ in order and type: a share sends its count last on
// Android but before the list on iOS, and a login sends 3 as text on Android and as a number on
// iOS.
test.each<[string, Use, unknown[], unknown[]]>([
  [
    'an event without data',
    ({ App }) => App.onNewEvent('e'),
    ['onNewEvent', `(${S})V`, 'e'],
    ['OnNewEventSkelo:infoStr:', 'e', ''],
  ],
  [
    'a share',
    ({ App }) => App.shareApp(2, 't', 'c', 'i', [], 5),
    ['shareAppSkelo', `(I${S}${S}${S}${S}I)V`, 2, 't', 'c', 'i', '[]', 5],
    ['ShareAppMethodSkelo:shareTitle:shareContent:shareImage:count:infosArrStr:', 2, 't', 'c', 'i', 5, '[]'],
  ],
  [
    'a fix acknowledgement',
    ({ getApi, PayApi }) => getApi(PayApi).notifyFixProductResult('o'),
    ['fixOrderResultByPlatStatic', `(${S}${S}${S})V`, 'o', '1', ''],
    ['NotifyFixProductResult:', 'o'],
  ],
  [
    'a silent login',
    ({ Login }) => Login.serverNoUiLoginAppStatic(3, 'id'),
    ['serverNoUiLoginAppStatic', `(${S}${S}${S})V`, '3', 'id', ''],
    ['LoginCustomType:openId:unionPassword:', 3, 'id', ''],
  ],
  [
    'an interstitial',
    ({ AdsFunc }) => AdsFunc.showInterstitialStatic(),
    ['showInterstitialResult', `(${S}${S}${S})Z`, 'game', 'insertName', '0'],
    ['ShowInters:', 'game'],
  ],
  [
    'a vibration',
    ({ App }) => App.vibrateStatic(40, 2),
    ['vibrateStatic', '(JI)V', 40, 2],
    ['ActionVibrate:shakeLevel:', 40, 2],
  ],
])('%s is encoded for each system', async (_, use, android, ios) => {
  for (const [os, expected] of [
    ['Android', android],
    ['iOS', ios],
  ] as const) {
    const { GameHelper, calls } = await loadSdk(os);
    use(GameHelper);
    expect(calls()).toEqual([expected]);
  }
});

test("iOS results are converted, and Android's methods are refused there", async () => {
  // The time is multiplied by 1000, the boolean true becomes 0 and the text '2' a number.
  // getVersionCode is refused on iOS, so it gives 0 and writes the log line checked below.
  const results = { GetNowAPPFirstPlayTime: 5, GetDesignModeHaveFinish: true, GetNowLanguageType: '2' };
  const { GameHelper, lines } = await loadSdk('iOS', { results });
  const { App } = GameHelper;
  expect([
    App.getFirstInstallTime(),
    App.getDesignModeHaveFinish(),
    App.getSystemLanguage(),
    App.getVersionCode(),
  ]).toEqual([5000, 0, 2, 0]);
  expect(lines.at(-1)).toBe('DEBUG: JS: [SDK] iOS no support');
});

test('no password, user record or save reaches the log', async () => {
  const { GameHelper, lines, reply } = await loadSdk('iOS', {
    results: { LoginGetUserInfo: '{"token":"SECRET"}' },
  });
  GameHelper.Login.serverNoUiLoginAppStatic(1, 'id', 'SECRET');
  GameHelper.Login.getUserInfo();
  GameHelper.AppUtil.uploadCloudArchive('key', 'SECRET');
  reply('pullCloudArchiveCallback', '{"key":"key","value":"SECRET"}');
  reply('onPayResultCallback', { code: 1, orderId: 'A', receipt: 'SECRET' });
  // Without a trace of a call in the log, the next check would also pass with logging switched
  // off.
  expect(lines.join()).toContain('UploadCloudArchive:value:');
  expect(lines.join()).not.toContain('SECRET');
});

test("on iOS the console goes to the host's log; what has no JSON form stays in the old console", async () => {
  const { lines, engine } = await loadSdk('iOS');
  lines.length = 0;
  const { warn } = console;
  warn('text', { a: 1 }, new Error('why'));
  console.count();
  console.count();
  console.assert(true, 'hidden');
  console.assert(false, 'shown');
  console.time('load');
  engine.clock.advance(40);
  console.timeEnd('load');
  // JSON can't express a BigInt, so an error and the plain value are printed instead, as the last
  // two lines expected below.
  console.log(1n);
  expect(lines).toEqual([
    'WARN: JS: text {"a":1} Error: why',
    'COUNT: JS: 1',
    'COUNT: JS: 2',
    'ASSERT: JS: shown',
    'TIME: JS: load',
    'TIME: JS: load 40',
    expect.stringContaining('OldConsole DEBUG error'),
    '1',
  ]);
});

// A dot counts wherever it stands: the extension of 'a.b/c' starts at the one in the directory,
// and 'a.tar.gz' is cut at its first. getDir takes a last part without a dot for a directory.
test.each([
  ['normal', 'a\\\\//b', 'a/b'],
  ['getFileExt', 'a.b/c', 'b/c'],
  ['getMainFileName', 'x\\a.tar.gz', 'a'],
  ['getDir', 'a/b', 'a/b'],
  ['getDir', 'a/b.png', 'a'],
  ['isDir', 'a.b/', true],
  ['assetsToNormal', '@assets/a/b', 'a/b'],
] as const)('PathHelper.%s(%s)', (name, path, expected) => expect(PathHelper[name](path)).toBe(expected));

test('the shim of `mg` succeeds at once, names no host and keeps foreign members', () => {
  const lines = isolateGlobals();
  // `getChannel` is overwritten by the shim, while `own`, which the shim doesn't define, survives.
  vi.stubGlobal('mg', { own: 1, getChannel: () => 'replaced' });
  const mg = installMgShim();
  const success = vi.fn();
  mg.shareAppMessage({ success });
  mg.checkCommonUse({ success });
  mg.onEvent('x', {});
  expect(success.mock.calls).toEqual([[], [{ isCommonUse: true }]]);
  expect([mg.getChannel(), Reflect.get(mg, 'own'), lines.at(-1)]).toEqual([
    '网页小游戏',
    1,
    '[sdk-bridge] reportEvent',
  ]);
  expect(mg.getLaunchOptionsSync()).toEqual({ scene: '', query: {} });
});

test("a touch helper replaces the earlier one, and drops touches beyond the node's edge", async () => {
  const { Node, Size, Touch } = (await loadSdk('Android')).engine;
  const { UIHelper } = await import('@/lib-sdk/core/UIHelper');
  const node = new Node();
  node.addComponent(Size).setSize(100, 100);
  const [earlier, latest] = [vi.fn(), vi.fn()];
  for (const listener of [earlier, latest]) UIHelper.attchTouchEvent(node, listener);
  // The node is 100 wide and centred on 0, so 50 is still on it and 51 is beyond.
  for (const x of [50, 51]) node.emit('touchend', new Touch(1, x, 0));
  expect([earlier.mock.calls.length, latest.mock.calls.length]).toEqual([0, 1]);
});
