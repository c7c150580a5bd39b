import { clock, http } from '@/engine';
import { log } from './log';

/** What the platform answers when it is asked where and how a record may be uploaded. */
interface UploadPermit {
  authorization?: string;
  cos_host?: string;
  cos_key?: string;
}

/** The part of the platform's kit that the store needs. */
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

/** An app that hosts small games, by its way to send requests. */
export interface StorageHost {
  request(request: HostRequest): void;
  /** Where uploads go by way of a server of ours, its host name. */
  proxy?: string;
}

interface Authorization {
  authorization: string;
  cosHost: string;
  cosKey: string;
  at: number;
}

/** An authorization serves this long. */
const LIFETIME = 5 * 3_600_000;
const PATIENCE = 5000;
/** The state of a request that has ended, as failures name it. */
const DONE = 4;

type Told = (text: string) => void;

const overHttp: StorageHost = {
  request: ({ url, method, header, data, timeout, success, fail }) =>
    void http
      .send({ url, method, headers: header, body: data, timeout })
      .then(({ status }) => success({ statusCode: status }), fail),
};

/** The way to the cloud's copies: reading is open to all, uploads need an authorization of the platform. */
class Net {
  /** Address of the bucket, a setting; without it there is nothing to read. */
  BaseUrl = '';
  host: StorageHost | null = null;
  appId: number | string = 0;
  memId = '';
  tarvosdk: PlatformSdk | null = null;
  /** By storage key: an authorization names the object that it is for. */
  private readonly authData = new Map<string, Authorization>();

  init(appId: number | string, memId: string, sdk: PlatformSdk): void {
    this.appId = appId;
    this.memId = memId;
    this.tarvosdk = sdk;
  }

  /** Answers the status and, with 200, the stored text. */
  async getStorage(key: string): Promise<{ code: number; data: string | null }> {
    if (!this.BaseUrl) return { code: 0, data: null };
    const path = [this.appId, `${this.memId}_${key}.json`].map(encodeURIComponent).join('/');
    const url = `${this.BaseUrl}/${path}?timestamp=${clock.now()}`;
    log.info('[NetStorage] getStorage: ', url);
    const { status, text } = await http.send({ url });
    return { code: status, data: status === 200 ? text : null };
  }

  /** Uploads through the host; answers whether the cloud has taken it. */
  async setStorageByApi(key: string, body: string): Promise<boolean> {
    return this.host !== null && this.upload(key, body, this.host);
  }

  /** The same without a host, by a plain request. */
  setStorage(key: string, body: string): Promise<boolean> {
    return this.upload(key, body, overHttp);
  }

  /** Posts JSON; `success` gets the text of an answer with the status 200. */
  async sendPost(url: string, body: unknown, success: Told, fail: Told): Promise<void> {
    const headers = { 'Content-Type': 'application/json' };
    const answer = await http.send({ url, method: 'POST', headers, body: JSON.stringify(body) });
    if (answer.status === 200) success(answer.text);
    else fail(`${DONE}|status:${answer.status}|statusText${answer.statusText}`);
  }

  private async upload(key: string, body: string, way: StorageHost): Promise<boolean> {
    const permit = await this.getAuthorization(key);
    if (!permit) {
      log.error('存档数据状态异常', key);
      return false;
    }
    const { cosKey, cosHost, authorization } = permit;
    const proxy = this.host?.proxy;
    return new Promise((resolve) => {
      const end = (taken: boolean, outcome: unknown) => {
        if (taken) log.info('cos上传成功: cosKey: ', cosKey);
        else log.error('cos上传失败: cosKey: ', cosKey, outcome);
        resolve(taken);
      };
      way.request({
        url: `https://${proxy ?? cosHost}/${encodePath(cosKey)}`,
        data: body,
        header: { Authorization: authorization },
        method: proxy ? 'POST' : 'PUT',
        timeout: PATIENCE,
        success: ({ statusCode }) => end(statusCode >= 200 && statusCode < 300, statusCode),
        fail: (reason) => end(false, reason),
      });
    });
  }

  /** After a failed renewal the old one is tried once more. */
  private async getAuthorization(key: string): Promise<Authorization | null> {
    const known = this.authData.get(key);
    if (known && Math.abs(clock.now() - known.at) <= LIFETIME) return known;
    log.warn('更新授权令牌中');
    const { authorization, cos_host: cosHost, cos_key: cosKey } = await this.askPermit(key);
    if (!authorization || !cosHost || !cosKey) {
      log.error('Tarvo接口 tencentCosInfo 调用异常', cosHost, cosKey);
      return known ?? null;
    }
    log.warn('更新授权令牌成功！');
    const fresh = { authorization, cosHost, cosKey, at: clock.now() };
    this.authData.set(key, fresh);
    return fresh;
  }

  private askPermit(key: string): Promise<UploadPermit> {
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

/** Leaves only what every server takes as it is, and the slashes between the parts. */
const encodePath = (path: string) =>
  encodeURIComponent(path)
    .replace(/[!'()*]/g, (mark) => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`)
    .replaceAll('%2F', '/');

export const StorageNet = new Net();
