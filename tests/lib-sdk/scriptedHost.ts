export interface HostScript {
  os: 'Android' | 'iOS';
  /** "missing": the app lacks the SDK's class. "throwing": every call throws. */
  defect?: 'missing' | 'throwing';
  parameters?: Record<string, string>;
  /** The cloud archive's text; null if the account has none. */
  archive?: string | null;
  /** False for an app without an archive service, which ignores uploads. */
  keepsArchives?: boolean;
  /** The codes of the first pulls. Null stands for a pull that is never answered. */
  pullCodes?: (number | null)[];
  /** Whether the store has connected to the app. */
  hasStore?: boolean;
  /** Paid orders that have not been acknowledged yet. */
  orders?: { orderNo: string; prodId: string }[];
}

export interface ScriptedHost extends Required<Omit<HostScript, 'defect'>> {
  /** By the Android method name, on both systems. */
  calls: [method: string, ...args: unknown[]][];
  events: [name: string, fields: Record<string, unknown>][];
  /** Calls with an unknown name or with the wrong signature or arguments. */
  violations: string[];
  /** Runs when the game acknowledges an order. */
  onAcknowledge(orderId: string): void;
  reply(name: string, payload?: unknown): void;
}

declare global {
  var scriptedApp: ScriptedHost;
}

/**
 * Injects a native host that checks every call against its own list of methods. Videos and purchases wait for the
 * test's `reply`. The function uses nothing from outside its body, so that it can be sent to a browser.
 */
export function injectHost(script: HostScript): ScriptedHost {
  const S = 'Ljava/lang/String;';
  const host: ScriptedHost = {
    parameters: {},
    archive: null,
    keepsArchives: true,
    pullCodes: [],
    orders: [],
    hasStore: true,
    ...script,
    calls: [],
    events: [],
    violations: [],
    onAcknowledge() {},
    reply: (name, payload) => Reflect.get(globalThis, '_sdk_callToJSMethod')(name, JSON.stringify(payload)),
  };
  const later = (name: string, payload: unknown) => queueMicrotask(() => host.reply(name, payload));

  function pull(key: string): void {
    const [code = host.archive === null ? -10 : 1] = host.pullCodes.splice(0, 1);
    if (code !== null)
      later('pullCloudArchiveCallback', { key, code, value: code === 1 ? host.archive : '' });
  }

  function upload(key: string, value: string): void {
    if (!host.keepsArchives) return;
    host.archive = value;
    later('uploadCloudArchiveCallback', { key, code: 1 });
  }

  function acknowledge(orderId: string): void {
    host.onAcknowledge(orderId);
    host.orders = host.orders.filter(({ orderNo }) => orderNo !== orderId);
  }

  type Method = [android: string, signature: string, ios: string, run?: (...args: string[]) => unknown];
  const methods: Method[] = [
    ['getPackageName', `()${S}`, 'GetLocaleOnlyLanguage', () => 'text'],
    ['log', '', 'LogEngineInfo:'],
    ['onEnterGame', `(${S})V`, ''],
    ['isPocoTestStatic', '()Z', 'isPocoTestStatic', () => false],
    ['startGameForH5Static', '()V', 'U3DGameStart'],
    ['getDesignModeStatic', '()I', 'GetDesignModeHaveFinish', () => (script.os === 'iOS' ? true : 0)],
    ['getOnlineConfigParams', `(${S})${S}`, 'GetOnlineParamByKey:', (key) => host.parameters[key] ?? ''],
    [
      'onNewEvent',
      `(${S}${S})V`,
      'OnNewEventSkelo:infoStr:',
      (name, data) => void host.events.push([name, JSON.parse(data)]),
    ],
    ['showEvaluate', '()V', 'GoEvaluate'],
    ['isVideoReadyStatic', '()Z', 'IsVideoReady', () => true],
    ['showVideoStatic', '(I)V', 'ShowVideoAds:'],
    ['trackVideoStatic', '(I)V', 'TrackVideo:'],
    ['pullCloudArchive', `(${S})V`, 'PullCloudArchive:', pull],
    ['uploadCloudArchive', `(${S}${S})V`, 'UploadCloudArchive:value:', upload],
    ['isSupportZhichiQianStatic', '()Z', 'SupportZhiFu', () => host.hasStore],
    ['loadProductInfoStatic', `(${S})V`, 'LoadProductInfo:'],
    ['getProductInfoStatic', `(${S})${S}`, 'GetProductInfo:', () => ''],
    ['newOrderInfoByGameStatic', `(${S}${S})V`, 'BuyProduct:'],
    ['buySuccessCallBackFormUserStatic', `(${S})V`, 'NotifyProductResult:', acknowledge],
    ['getSubscriptionResultStatic', `(${S}${S})V`, 'GetProductSubscriptionResult:'],
    [
      'getFailedOrdersByPlatStatic',
      '()V',
      'GetFailedOrders',
      () => later('getFailedOrdersByPlatCallback', host.orders),
    ],
    ['getFixOrdersByPlatStatic', '()V', 'GetFixOrders', () => later('getFixOrdersByPlatCallback', [])],
    ['getQryGivenGiftStatic', '()V', 'getQryGivenGiftStatic', () => later('getQryGivenGiftCallback', [])],
  ];

  function findAndroid(className: string, name: string, [signature, ...args]: unknown[]): Method | undefined {
    const letters = args.map((value) =>
      typeof value === 'string' ? S : Number.isInteger(value) ? 'I' : '?',
    );
    const isWellFormed =
      className === 'com/common/sdk/GameHelper' && String(signature).startsWith(`(${letters.join('')})`);
    return methods.find((method) => isWellFormed && method[0] === name && method[1] === signature);
  }

  function findIOS(className: string, selector: string, args: unknown[]): Method | undefined {
    const isWellFormed = className === 'VKDSDKManager' && args.length === selector.split(':').length - 1;
    return methods.find((method) => isWellFormed && method[2] === selector);
  }

  function callStaticMethod(className: string, name: string, ...passed: unknown[]): unknown {
    if (script.defect === 'throwing') throw new Error('The bridge is broken');
    if (script.defect === 'missing')
      return script.os === 'Android' ? 'java.lang.ClassNotFoundException' : undefined;
    const method = (script.os === 'Android' ? findAndroid : findIOS)(className, name, passed);
    if (!method) return void host.violations.push(JSON.stringify([className, name, ...passed]));
    const args = passed.slice(script.os === 'Android' ? 1 : 0) as string[];
    host.calls.push([method[0], ...args]);
    return method[3]?.(...args);
  }

  Object.assign(globalThis, { scriptedApp: host, nativeBridge: { os: script.os, callStaticMethod } });
  return host;
}
