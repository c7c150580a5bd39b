/*
 * Builds the requests for logging in, registering and handling login tokens. User names and
 * passwords are checked locally first, and a malformed one gives a failed response without any
 * request. Device logins, password logins and registrations then share `sendLogin`, which merges
 * launch parameters with the request's own and lets the registered modifiers change the result
 * before it is sent. Token requests skip that step and go straight to the platform.
 */
import { ErrorCode } from '../base/ErrorCode';
import { launcher } from '../base/Launcher';
import type { Props } from '../base/ValueContext';
import { Log } from '../log/Log';
import { Repeat, type RepeatRule } from '../net/HttpClient';
import { LoginData, TokenRenewData } from './LoginData';
import { PlatformResponse } from './PlatformResponse';
import { PlatformService } from './PlatformService';

export type LoginResponse = PlatformResponse<LoginData>;
/**
 * Changes the parameters in place; a return value is ignored.
 */
export type LoginParametersModifier = (params: Record<string, unknown>) => void;

export interface Credentials {
  bindingId: string;
  bindingType: string;
  password: string;
  passwordType?: string;
}

const logger = Log.getLogger('UserService');

/** Logins, registration and login tokens. */
export class UserService extends PlatformService {
  /**
   * One lower-case letter plus 3 to 63 further characters, so 4 to 64 in all: "abc" is refused and
   * "abcd" passes.
   */
  static readonly UsernameRegex = /^[a-z][a-z0-9_.-]{3,63}$/;
  static readonly PasswordRegex = /^\S{6,64}$/;

  ignoreLaunchParameters = false;
  private readonly modifiers = new Map<string, LoginParametersModifier>();

  /** Without a function, removes the modifier. Modifiers run in the order in which they were first set. */
  setLoginParametersModifier(name: string, modifier?: LoginParametersModifier | null): void {
    if (modifier) this.modifiers.set(name, modifier);
    else this.modifiers.delete(name);
  }

  deviceLogin(id: string | undefined, device: string | undefined, extra?: Props): Promise<LoginResponse> {
    return this.sendLogin('user/DeviceLogin', { id, device, ...extra });
  }

  async login(credentials: Credentials, extra?: Props): Promise<LoginResponse> {
    const { bindingId: id, bindingType: type, password, passwordType } = credentials;
    // Other binding types have no known format here, so the server alone judges them.
    const refusal = type === 'username' ? checkFormat(id, password) : null;
    // An empty or missing `passwordType` adds no parameter at all. When present it comes last and
    // beats the same name in `extra`.
    const params = { id, type, password, ...extra, ...(passwordType && { passwordType }) };
    return refusal ?? this.sendLogin('user/Login', params);
  }

  async register(info: { username: string; password: string }, extra?: Props): Promise<LoginResponse> {
    const { username, password } = info;
    const params = { username, login: true, password, ...extra };
    // Never repeated: if the first answer got lost, the account may already exist, and a second
    // attempt could fail on its own user name.
    return checkFormat(username, password) ?? this.sendLogin('user/Register', params, Repeat.never);
  }

  renewToken(tokenData: string, extra?: Props): Promise<PlatformResponse<TokenRenewData>> {
    return this.platform.access('user/RenewToken', TokenRenewData.from, { tokenData, ...extra });
  }

  verifyToken(tokenData: string, extra?: Props): Promise<PlatformResponse> {
    return this.platform.accessService('user/verifyToken', { tokenData, ...extra });
  }

  private sendLogin(path: string, own: Props, repeat?: RepeatRule): Promise<LoginResponse> {
    const launch = Object.entries(this.ignoreLaunchParameters ? {} : launcher().getLaunchParameters());
    // The prefix keeps launch parameters apart from the request's own: a launch parameter
    // `channel` is sent as `lp.channel`. Should names still collide, `own` wins because it is
    // spread last.
    const params = { ...Object.fromEntries(launch.map(([name, value]) => [`lp.${name}`, value])), ...own };
    for (const [name, modify] of this.modifiers) {
      // A modifier that throws doesn't stop the login or the modifiers after it, but changes it
      // made before throwing remain in `params`.
      try {
        modify(params);
      } catch (error) {
        logger.error(`login parameters modifier ${name} failed`, error);
      }
    }
    // An undefined `repeat` selects the default of `access`, `Repeat.always`; only registration
    // passes its own rule.
    return this.platform.access(path, LoginData.from, params, undefined, repeat);
  }
}

/** A failed response if the password or the user name is malformed, otherwise null. */
function checkFormat(username: string, password: string): LoginResponse | null {
  // The password is tested first, so if both are malformed the caller hears only about the
  // password.
  const refuse = (message: string) => PlatformResponse.failure<LoginData>(ErrorCode.failure(message));
  if (!UserService.PasswordRegex.test(password)) return refuse('Platform.User.PasswordFormatInvalid');
  if (!UserService.UsernameRegex.test(username)) return refuse('Platform.User.UsernameFormatInvalid');
  return null;
}
