import { clock, http } from '@/engine';
import { log } from './log';

/** The platform's response that says where, and with which credentials, a record may be uploaded. */
interface UploadPermit {
  authorization?: string;
  cos_host?: string;
  cos_key?: string;
}

/** The part of the platform SDK that the store needs. */
export interface PlatformSdk {
  tencentCosInfo(request: {
    storage_key: string;
    success(permit: UploadPermit): void;
    fail(reason: unknown): void;
  }): void;
}

interface HostRequest {
  url: string;
  data: string;
  header: Record<string, string>;
  method: 'PUT' | 'POST';
  timeout: number;
  success(reply: { statusCode: number }): void;
  fail(reason: unknown): void;
}

/** The request API of a mini-game host. */
export interface StorageHost {
  request(request: HostRequest): void;
  /** The host name of our proxy, if uploads must go through one. */
  proxy?: string;
}

interface Authorization {
  authorization: string;
  cosHost: string;
  cosKey: string;
  at: number;
}

/** How long an authorization is reused. */
const AUTHORIZATION_LIFETIME_MS = 5 * 3_600_000;
const TIMEOUT_MS = 5000;
/** The `readyState` of a finished request, which failure messages include. */
const DONE = 4;

type TextCallback = (text: string) => void;

const overHttp: StorageHost = {
  request: ({ url, method, header, data, timeout, success, fail }) =>
    void http
      .send({ url, method, headers: header, body: data, timeout })
      .then(({ status }) => success({ statusCode: status }), fail),
};

/** Network access to the cloud records. Reads are public; uploads need an authorization from the platform. */
class Net {
  /** The configured bucket URL. Reads fail while it is empty. */
  BaseUrl = '';
  host: StorageHost | null = null;
  appId: number | string = 0;
  memId = '';
  tarvosdk: PlatformSdk | null = null;
  /** Cached per storage key, because an authorization is valid for one object only. */
  private readonly authData = new Map<string, Authorization>();

  init(appId: number | string, memId: string, sdk: PlatformSdk): void {
    this.appId = appId;
    this.memId = memId;
    this.tarvosdk = sdk;
  }

  /** Resolves to the HTTP status and, for 200, the stored text. */
  async getStorage(key: string): Promise<{ code: number; data: string | null }> {
    if (!this.BaseUrl) return { code: 0, data: null };
    const path = [this.appId, `${this.memId}_${key}.json`].map(encodeURIComponent).join('/');
    const url = `${this.BaseUrl}/${path}?timestamp=${clock.now()}`;
    log.info('[NetStorage] getStorage: ', url);
    const { status, text } = await http.send({ url });
    return { code: status, data: status === 200 ? text : null };
  }

  /** Uploads through the host's request API. Resolves to whether the upload succeeded. */
  async setStorageByApi(key: string, body: string): Promise<boolean> {
    return this.host !== null && this.upload(key, body, this.host);
  }

  /** Uploads with a plain HTTP request. */
  setStorage(key: string, body: string): Promise<boolean> {
    return this.upload(key, body, overHttp);
  }

  /** Posts JSON. `success` receives the response text if the status is 200. */
  async sendPost(url: string, body: unknown, success: TextCallback, fail: TextCallback): Promise<void> {
    const headers = { 'Content-Type': 'application/json' };
    const response = await http.send({ url, method: 'POST', headers, body: JSON.stringify(body) });
    if (response.status === 200) success(response.text);
    else fail(`${DONE}|status:${response.status}|statusText${response.statusText}`);
  }

  private async upload(key: string, body: string, transport: StorageHost): Promise<boolean> {
    const permit = await this.getAuthorization(key);
    if (!permit) {
      log.error('存档数据状态异常', key);
      return false;
    }
    const { cosKey, cosHost, authorization } = permit;
    const proxy = this.host?.proxy;
    return new Promise((resolve) => {
      const end = (succeeded: boolean, outcome: unknown) => {
        if (succeeded) log.info('cos上传成功: cosKey: ', cosKey);
        else log.error('cos上传失败: cosKey: ', cosKey, outcome);
        resolve(succeeded);
      };
      transport.request({
        url: `https://${proxy ?? cosHost}/${encodePath(cosKey)}`,
        data: body,
        header: { Authorization: authorization },
        method: proxy ? 'POST' : 'PUT',
        timeout: TIMEOUT_MS,
        success: ({ statusCode }) => end(statusCode >= 200 && statusCode < 300, statusCode),
        fail: (reason) => end(false, reason),
      });
    });
  }

  /** Falls back to the expired authorization if the renewal fails. */
  private async getAuthorization(key: string): Promise<Authorization | null> {
    const known = this.authData.get(key);
    if (known && Math.abs(clock.now() - known.at) <= AUTHORIZATION_LIFETIME_MS) return known;
    log.warn('更新授权令牌中');
    const { authorization, cos_host: cosHost, cos_key: cosKey } = await this.requestPermit(key);
    if (!authorization || !cosHost || !cosKey) {
      log.error('Tarvo接口 tencentCosInfo 调用异常', cosHost, cosKey);
      return known ?? null;
    }
    log.warn('更新授权令牌成功！');
    const fresh = { authorization, cosHost, cosKey, at: clock.now() };
    this.authData.set(key, fresh);
    return fresh;
  }

  private requestPermit(key: string): Promise<UploadPermit> {
    return new Promise((resolve) => {
      const fail = (reason: unknown) => {
        log.error('获取授权失败', reason);
        resolve({});
      };
      if (this.tarvosdk) this.tarvosdk.tencentCosInfo({ storage_key: key, success: resolve, fail });
      else fail('no platform kit');
    });
  }
}

/** Percent-encodes everything except unreserved characters and slashes. */
const encodePath = (path: string) =>
  encodeURIComponent(path)
    .replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`)
    .replaceAll('%2F', '/');

export const StorageNet = new Net();
