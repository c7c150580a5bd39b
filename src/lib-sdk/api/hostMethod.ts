/*
 * Builds a typed function from one row of the host's method catalogue. Signatures are JNI signatures with "S" in
 * place of "Ljava/lang/String;", so "(SI)Z" takes a string and an int and returns a boolean.
 */
import { log } from '../core/Console';
import { callStaticMethod } from '../core/engine';
import { Android_SDKPlug, IOS_SDKCLASS } from '../core/SysApi';
import { ApiUtil } from './ApiUtil';

interface JniTypes {
  S: string;
  I: number;
  J: number;
  Z: boolean;
  V: void;
}

type ArgumentsOf<Letters> = Letters extends `${infer First extends keyof JniTypes}${infer Rest}`
  ? [JniTypes[First], ...ArgumentsOf<Rest>]
  : [];

const NEUTRAL: JniTypes = { S: '', I: 0, J: 0, Z: false, V: undefined };

/** A platform's method name. If it has none: a refusal to log, or null to skip the call silently. */
type Target = string | { refuse(): void } | null;

export const lacking = (refusal: string, report = log): Target => ({ refuse: () => report(refusal) });
export const NO_IOS = lacking('iOS no support');
export const NO_ANDROID = lacking('android no support');

/**
 * iOS receives one leading argument for each colon in its selector. `fallback` is the result when there is no
 * host, the platform lacks the method or the call throws.
 */
export function hostMethod<Letters extends string, Result extends keyof JniTypes>(
  android: Target,
  signature: `(${Letters})${Result}`,
  ios: Target,
  fallback = NEUTRAL[signature.at(-1) as Result],
): (...args: ArgumentsOf<Letters>) => JniTypes[Result] {
  const jni = signature.replaceAll('S', 'Ljava/lang/String;');

  function call(args: unknown[]): unknown {
    const target = ApiUtil.isAppAndroid ? android : ApiUtil.isAppIOS ? ios : null;
    if (typeof target !== 'string') return target?.refuse();
    if (ApiUtil.isAppAndroid) return callStaticMethod(Android_SDKPlug, target, jni, ...args);
    return callStaticMethod(IOS_SDKCLASS, target, ...args.slice(0, target.split(':').length - 1));
  }

  return (...args) => (call(args) ?? fallback) as JniTypes[Result];
}
