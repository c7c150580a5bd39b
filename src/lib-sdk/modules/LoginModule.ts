/*
 * Sends account requests to the host and brings the differing replies into one form: a numeric
 * code, plus user data where there is any. A request first registers listeners for the names under
 * which its reply may arrive, often with one for an expired login, and then calls the API. Code 1
 * means success and decides whether a user record is parsed or fetched. Some replies carry the
 * user themselves; for others the record is read from the host once the reply is in.
 */
import type { LoginApi } from '../api/LoginApi';
import { log, logError } from '../core/Console';
import { JSGameCallbackEnum as Callback } from '../core/JSGameCallbackEnum';
import { codeOf, decode, fieldsOf, parseJson, textOf, type Fields } from '../core/payload';
import { ModuleBase } from './ModuleBase';

/**
 * Also passed to callers for replies that have no code and mean success just by arriving.
 */
const SUCCESS = 1;

type LoginResult = (code: number, userInfo: unknown) => void;

interface TokenHandlers {
  tokenInvalidCallBack?(): void;
}

/**
 * Builds a listener for replies that carry their own user: code "1" with the text `{"id":7}` calls
 * `onResult(1, { id: 7 })`. With another code, `userInfo` is passed on undecoded.
 */
const withUser =
  (onResult?: LoginResult) =>
  ({ code, userInfo }: Fields) =>
    onResult?.(codeOf(code), codeOf(code) === SUCCESS ? decode(userInfo) : userInfo);

/** The host's account service. Hosts differ in the callback names they use, so each request listens to all. */
export class LoginModule extends ModuleBase<LoginApi> {
  /** Returns the parsed user record, or the host's text if it isn't JSON. */
  getUserInfo(): unknown {
    const text = this.api.getUserInfo();
    const user = parseJson(text);
    // JSON `null` counts as parsed too; only undefined marks text that could not be read.
    if (user !== undefined) return user;
    log('getUserInfo 解析错误');
    return text;
  }

  loginServerStateStatic(): number {
    return this.api.loginServerStateStatic();
  }

  loginAppServerStatic(onResult?: LoginResult, onInvalid?: () => void): void {
    this.expectInvalidState(onInvalid);
    // This reply has its code in `type`, and the user is fetched separately. The replies below
    // bring `code` and `userInfo` together.
    this.expect(Callback.serverLoginResultCallBack, ({ type }) =>
      onResult?.(codeOf(type), codeOf(type) === SUCCESS ? this.getUserInfo() : null),
    );
    this.expect([Callback.loginAppServerCallback, Callback.loginCallback], withUser(onResult));
    this.api.loginAppServerStatic();
  }

  visitorBindLogin(onResult?: LoginResult): void {
    this.expect(Callback.loginCallback, withUser(onResult));
    this.api.visitorBindAccount();
  }

  /** Cancels the account. */
  loginOff(onResult?: (code: number) => void, onInvalid?: () => void): void {
    this.expectInvalidState(onInvalid);
    this.expect([Callback.cancelAccountCallback, Callback.loginOffCallback], ({ code }) =>
      onResult?.(codeOf(code)),
    );
    // The payload isn't read here, as the callback's arrival alone means success.
    this.expect(Callback.serverLoginUserOverCallBack, () => onResult?.(SUCCESS));
    this.api.loginOff();
  }

  /** Signs out. */
  serverCustomLogExit(handlers: TokenHandlers & { exitCallBack?: LoginResult } = {}): void {
    // The user is read when the reply arrives, not when the request is made.
    const exit = (code: number) => handlers.exitCallBack?.(code, this.getUserInfo());
    this.expectInvalidToken(handlers);
    // These two names report success by arriving, while `loginOutCallback` below brings its own
    // code.
    this.expect([Callback.serverLoginStateExitCallBack, Callback.serverNoUiLoginAccountExitCallBack], () =>
      exit(SUCCESS),
    );
    this.expect(Callback.loginOutCallback, ({ code }) => exit(codeOf(code)));
    this.api.serverCustomLogExit();
  }

  loginUploadUserDataStatic(
    key: string,
    value: string,
    onResult?: (code: number, key: string) => void,
    onInvalid?: () => void,
  ): void {
    this.expectInvalidState(onInvalid);
    this.expect(
      [
        Callback.loginUploadUserDataCallback,
        Callback.serverLoginUploadDataCallBack,
        Callback.upLoadDataCallBack,
      ],
      (reply) => onResult?.(codeOf(reply.code), textOf(reply.key)),
    );
    this.api.loginUploadUserDataStatic(key, value);
  }

  loginGetUserDataStatic(
    key: string,
    onResult?: (code: number, key: string, value: unknown) => void,
    onInvalid?: () => void,
  ): void {
    this.expectInvalidState(onInvalid);
    // Replies differ in their field names: `{ state: "1", key: "save", info: "x" }` calls
    // `onResult(1, "save", "x")`. A reply with neither `code` nor `state` counts as code 0, and an
    // empty `value` is kept, since `??` skips only null and undefined.
    this.expect(
      [Callback.loginGetUserDataCallback, Callback.serverLoginGetDataCallBack, Callback.downDataCallBack],
      (reply) =>
        onResult?.(codeOf(reply.code ?? reply.state ?? 0), textOf(reply.key), reply.value ?? reply.info),
    );
    this.api.loginGetUserDataStatic(key);
  }

  openOppoGameCenterStatic(): void {
    this.api.openOppoGameCenterStatic();
  }

  /** The user of a login without the host's screens; empty if there is none. */
  serverNoUiLoginGetUserInfo(): Fields {
    // An empty answer is read as `{}` and passes quietly; text that isn't JSON is logged and also
    // ends as an object without fields.
    const user = parseJson(this.api.serverNoUiLoginGetUserInfo() || '{}');
    if (user === undefined) logError('serverCustomLoginGetUserInfo error');
    return fieldsOf(user);
  }

  /** Logs in without showing the host's screens. */
  serverNoUiLoginAppStatic(
    loginType: number,
    openId = '',
    unionPassword = '',
    handlers: TokenHandlers & { loginCallBack?: LoginResult } = {},
  ): void {
    this.expectInvalidToken(handlers);
    // The user is fetched only for state 1; any other state gives the caller null.
    this.expect(Callback.serverNoUiLoginCallBack, (reply) => {
      const state = codeOf(reply.state);
      handlers.loginCallBack?.(state, state === SUCCESS ? this.serverNoUiLoginGetUserInfo() : null);
    });
    this.api.serverNoUiLoginAppStatic(loginType, openId, unionPassword);
  }

  /**
   * Listens only for an invalid token, so the caller gets no callback when the clearing is done.
   */
  serverCustomClearAllLoginUserInfo(handlers: TokenHandlers = {}): void {
    this.expectInvalidToken(handlers);
    this.api.serverCustomClearAllLoginUserInfo();
  }

  serverLoginGetUnionCode(
    first: number,
    second: number,
    third: string,
    handlers: TokenHandlers & { unionCodeCallBack?(state: unknown): void } = {},
  ): void {
    this.expectInvalidToken(handlers);
    this.expect(Callback.serverNoUiLoginGetUnionCodeCallBack, ({ state }) =>
      handlers.unionCodeCallBack?.(state),
    );
    this.api.serverLoginGetUnionCode(first, second, third);
  }

  /** Reads a user record from JSON or from the form in which Java prints a map: "{id=7, name=Ann}". */
  analyzeUserInfo(value: unknown): unknown {
    if (typeof value !== 'string') return value;
    if (!value.startsWith('{') || !value.endsWith('}')) return undefined;
    // "{id=7, name=Ann}" splits into "id=7" and " name=Ann"; the space after the comma is dropped.
    // Pieces without "=" are left out.
    const pairs = value
      .slice(1, -1)
      .split(',')
      .map((pair) => pair.replace(' ', '').split('='))
      .filter((parts) => parts.length > 1);
    // JSON wins if the text parses. Otherwise the pairs become an object whose values are all
    // text, so the id above is "7". Joining the rest with "=" restores values that contain it:
    // "key=a=b" gives "a=b".
    return parseJson(value) ?? Object.fromEntries(pairs.map(([key, ...rest]) => [key, rest.join('=')]));
  }

  /**
   * Covers both names for an expired login, whereas `expectInvalidToken` listens only for the one
   * used by logins without the host's screens.
   */
  private expectInvalidState(onInvalid?: () => void): void {
    this.expect(
      [Callback.serverNoUiLoginTokenInvalidCallBack, Callback.serverLoginStateInvalidCallBack],
      () => onInvalid?.(),
    );
  }

  private expectInvalidToken(handlers: TokenHandlers): void {
    this.expect(Callback.serverNoUiLoginTokenInvalidCallBack, () => handlers.tokenInvalidCallBack?.());
  }
}
