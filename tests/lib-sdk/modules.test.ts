/*
 * Plays both the game and the host for the SDK's videos, banners, archives, text checks, image
 * sharing and login. Each test gets a fresh SDK from `loadSdk`, makes requests through
 * `GameHelper`, then feeds host callbacks in by name with `reply`, which hands the payload over as
 * it is, object or text. The callbacks heard and the recorded host calls are then compared as
 * whole lists, so a surplus or missing call fails too. Reading `calls` or `called` empties the
 * record, so each look shows what came since the last one.
 */
import { describe, expect, test, vi } from 'vitest';
import type { NativeFiles } from '@/engine';
import { loadSdk } from './sdk';

describe('rewarded videos', () => {
  test('readiness follows the last digit of the status, and listeners hear each change once', async () => {
    const { GameHelper, reply } = await loadSdk('Android');
    const statuses: number[] = [];
    GameHelper.AdsFunc.onVideoStatusChange((status) => statuses.push(status));
    for (const status of [12, '22', 1]) reply('setVideoButtonStatus', { status });
    expect(statuses).toEqual([1, 2, 1]);
  });

  // A result of 0 means success, as number or text, and the two replies may come in either order.
  // Once `afterVideo` has reported 1, a later reward with code 0 doesn't turn the failure into a
  // success. A null result or an unreadable payload counts as a failure.
  test.each([
    [
      'success',
      [
        ['afterVideo', { result: '0' }],
        ['onVideoRewardedCallback', { code: 0 }],
      ],
    ],
    [
      'success',
      [
        ['onVideoRewardedCallback', { status: 0 }],
        ['afterVideo', { result: 0 }],
      ],
    ],
    [
      'fail',
      [
        ['afterVideo', { result: 1 }],
        ['onVideoRewardedCallback', { code: 0 }],
      ],
    ],
    ['fail', [['afterVideo', { result: null }]]],
    ['fail', [['onVideoRewardedCallback', 'garbage']]],
  ] as const)('a video ends once, with %s, after %j', async (outcome, replies) => {
    const { GameHelper, reply, called } = await loadSdk('Android', { results: { isVideoReadyStatic: true } });
    const ends: string[] = [];
    GameHelper.AdsVideoManager.showVideo('v', {
      success: () => ends.push('success'),
      fail: () => ends.push('fail'),
    });
    for (const [name, payload] of replies) reply(name, payload);
    expect(ends).toEqual([outcome]);
    // `called` drops the signature, so the word after the method name is the event's name. The
    // list allows one outcome event, even where two replies arrive.
    expect(called(/onNewEvent/).map((call) => call.split(' ')[1])).toEqual([
      'video_click',
      'video_play',
      `video_${outcome}`,
    ]);
  });

  test('without a ready video only the clicks are reported, at most one a second to the funnel', async () => {
    const { GameHelper, engine, called, results } = await loadSdk('Android');
    const error = vi.fn();
    // The attempts fall at 0, 500 and 1500 ms. The second comes within a second of the first and
    // isn't tracked, which leaves two `trackVideoStatic` calls for three clicks.
    for (const delay of [0, 500, 1000]) {
      engine.clock.advance(delay);
      expect(GameHelper.AdsVideoManager.showVideo('v', { error, param: 7 })).toBe(false);
    }
    expect(error).toHaveBeenLastCalledWith('v', 1, 7);
    expect(called(/trackVideo|showVideo/)).toEqual(['trackVideoStatic 3', 'trackVideoStatic 3']);
    // The host doesn't push its new status.
    results.isVideoReadyStatic = true;
    // The stub looks up `results` at each call, so the changed value counts from the next question
    // on. This passes only if `showVideo` asks the host again instead of relying on the last known
    // status.
    expect(GameHelper.AdsVideoManager.showVideo('v', { error })).toBe(true);
  });
});

test('banner clicks go to the latest request; an interstitial reports being shown and closed', async () => {
  const { GameHelper, reply } = await loadSdk('Android');
  const heard: string[] = [];
  const note = (name: string) => () => void heard.push(name);
  GameHelper.AdsFunc.showBannerStatic(1, { clickCallback: note('old') });
  GameHelper.AdsFunc.showBannerStatic(1, { clickCallback: note('click') });
  GameHelper.AdsFunc.showInterstitialStatic({ show: note('show'), fail: note('fail'), close: note('close') });
  // Two types of click are reported, but one `click` is expected, so the other type must not reach
  // the banner's callback. The replaced callback would show up as `old`.
  for (const adzType of [1, 0]) reply('adsClickCallback', { adzType });
  reply('onInterstitialShowCallback', { code: '1' });
  reply('showInterstitialCloseCallback');
  expect(heard).toEqual(['click', 'show', 'close']);
});

test('archive and asset-pack replies are matched by key and used once', async () => {
  const { GameHelper, reply } = await loadSdk('Android');
  const [pulled, success, progress] = [vi.fn(), vi.fn(), vi.fn()];
  GameHelper.AppUtil.pullCloudArchive('mine', pulled);
  GameHelper.AppUtil.downloadGoogleModuleAsset({ moduleName: 'mine', success, progress });
  // `other` belongs to no request, the first `mine` answers both requests, and the second `mine`
  // is a repeat. Progress is sent before success because success uses the request up.
  for (const name of ['other', 'mine', 'mine']) {
    reply('pullCloudArchiveCallback', { key: name, code: '1', value: { of: name } });
    reply('downloadGoogleAssetScheduleCallBack', { moduleName: name, totalSize: 9, downloadSize: 4 });
    reply('downloadGoogleAssetSuccessCallBack', { moduleName: name, assetPath: `/${name}` });
  }
  // The code arrives as the text '1' and is passed on as a number, while the object in `value` is
  // passed on as JSON text.
  expect([pulled, progress, success].map(({ mock }) => mock.calls)).toEqual([
    [[1, '{"of":"mine"}', '']],
    [[9, 4]],
    [['/mine', 'mine']],
  ]);
});

test('the region, the text check and the certification are answered', async () => {
  // The bridge reads this variable at each call, so the test can go offline halfway without
  // loading the SDK again.
  let network = 1;
  const { GameHelper, reply } = await loadSdk('Android', { bridge: { getNetworkType: () => network } });
  const { AppUtil } = GameHelper;
  const heard: unknown[] = [];
  const hear = (value: unknown) => void heard.push(value);
  AppUtil.inEeaForGDPRListen(hear);
  reply('isRequestLocationInEeaOrUnknownCallback', { result: true });
  // A good answer yields its `levelFlag`, 2. An error code and JSON that is cut off both end in
  // the same failure text, so a bad reply can't leave the caller waiting.
  for (const result of ['{"code":200,"data":{"levelFlag":2}}', '{"code":500}', '{cut']) {
    AppUtil.checkThirdSensitiveInfoStatic(1, 'text', '', hear, hear);
    reply('checkThirdSensitiveInfoCallback', { result });
  }
  network = 0;
  // No reply follows this request: being offline must be reported without one, with a text of its
  // own.
  AppUtil.checkThirdSensitiveInfoStatic(1, 'text', '', hear, hear);
  AppUtil.onCertification(hear);
  reply('certificationCallback', { result: 1 });
  // The second registration gets no reply either, yet it hears the earlier result, hence the two
  // 1s at the end of the list.
  expect(AppUtil.onCertification(hear)).toBe('');
  expect(heard).toEqual([false, true, 2, '请求失败', '请求失败', '无网 请求失败', 1, 1]);
});

test.each([
  ['/sd/a.png', /^\/sd\/a\.png$/],
  ['/sd/a.dat', /^\/data\/skelosdk\/__jsTempPic1\/__JS_Temp_Pic\d+\.png$/],
  ['@assets/a.jpg', /^\/data\/skelosdk\/__jsTempPic3\/__JS_Temp_Pic\d+\.jpg$/],
  ['/sd/missing.dat', null],
  ['https://example.com/a.png', null],
])('sharing the image %s on Android', async (imageUrl, expected) => {
  const disk = new Map(['/sd/a.png', '/sd/a.dat', '@assets/a.jpg'].map((path) => [path, Uint8Array.of(1)]));
  // `satisfies` checks the methods given here against the real interface, and the cast lets this
  // subset pass as the whole. A method that isn't listed would be undefined when the SDK calls it.
  const files = {
    getWritablePath: () => '/data',
    fullPathForFilename: (path) => path,
    isDirectoryExist: (_path) => false,
    createDirectory: (_path) => true,
    isFileExist: (path) => disk.has(path),
    getDataFromFile: (path) => disk.get(path),
    writeDataToFile: (bytes, path) => Boolean(disk.set(path, Uint8Array.from(bytes))),
  } satisfies Partial<NativeFiles> as unknown as NativeFiles;
  const { GameHelper, calls } = await loadSdk('Android', { bridge: { files } });
  const fail = vi.fn();
  GameHelper.AppUtil.shareImage({ imageUrl, fail });
  // A recorded call holds the method, the signature and then the arguments, so index 5 is the
  // fourth argument.
  const shared = calls().map((call) => String(call[5]));
  expect(shared).toEqual(expected ? [expect.stringMatching(expected)] : []);
  // `every` is true for an empty list, so the refused images are really tested by the empty
  // `shared` and the single failure. For a copied image it proves that the file was written before
  // its path was shared.
  expect([shared.every((path) => disk.has(path)), fail.mock.calls.length]).toEqual([true, expected ? 0 : 1]);
});

describe('the account', () => {
  test.each([
    ['serverLoginResultCallBack', { type: '1' }, [1, { id: 7 }]],
    ['serverLoginResultCallBack', { type: 2 }, [2, null]],
    ['loginCallback', { code: 1, userInfo: '{"id":8}' }, [1, { id: 8 }]],
    ['loginAppServerCallback', { code: 0, userInfo: '{"id":8}' }, [0, '{"id":8}']],
    ['serverLoginStateInvalidCallBack', undefined, ['invalid']],
  ])('a login answered by %s %j reaches only the latest request', async (name, payload, expected) => {
    const { GameHelper, reply } = await loadSdk('Android', {
      results: { serverLoginGetUserInfoStatic: '{"id":7}' },
    });
    const [earlier, latest] = [vi.fn(), vi.fn()];
    GameHelper.Login.loginAppServerStatic(earlier, earlier);
    // Both callbacks of the latest request feed one mock, so a single list shows which of them ran
    // and with what.
    GameHelper.Login.loginAppServerStatic(latest, () => latest('invalid'));
    reply(name, payload);
    expect([earlier.mock.calls, latest.mock.calls]).toEqual([[], [expected]]);
  });

  test('user data and user records are read in each form that hosts send', async () => {
    const { GameHelper, reply } = await loadSdk('Android');
    const { Login } = GameHelper;
    const heard = vi.fn();
    Login.loginGetUserDataStatic('k', heard);
    reply('downDataCallBack', { state: 2, key: 'k', info: 'v' });
    Login.loginOff(heard);
    reply('serverLoginUserOverCallBack');
    expect(heard.mock.calls).toEqual([[2, 'k', 'v'], [1]]);
    expect([Login.getUserInfo(), Login.serverNoUiLoginGetUserInfo()]).toEqual(['', {}]);
    // In the brace form a field is split at its first `=`, so `sig=a=b` keeps `a=b`; a part
    // without `=` is dropped, and values stay text. JSON keeps its number, and text in neither
    // form gives undefined.
    expect(['{id=7, sig=a=b, x}', '{"id":7}', 'id=7'].map((text) => Login.analyzeUserInfo(text))).toEqual([
      { id: '7', sig: 'a=b' },
      { id: 7 },
      undefined,
    ]);
  });
});
