import { clock } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import type { Result } from '@/framework/base/Result';
import { Repeat } from '@/framework/net/HttpClient';
import { ApiKey } from './ApiKey';
import { gameGlobal } from './gameGlobal';

/** A paid order that the game server holds until the game consumes it. */
export interface BuyRecord {
  /** Empty if the server left it out. */
  readonly orderId: string;
  readonly merchandiseId: string;
  readonly shopId: string;
}

/** The server may need a few seconds to hear of a payment. */
export const RETRIES = 10;
const RETRY_DELAY_MS = 500;
/** One request to a silent server takes a minute, so the retries are limited by time as well. */
const POLL_TIMEOUT_MS = 30_000;

/** Null without a session. Consuming a record twice is harmless, so only a new order must not be repeated. */
async function request(path: string, body?: object): Promise<Result | null> {
  const repeat = path === ApiKey.addOrder ? Repeat.afterError : Repeat.always;
  if (gameGlobal.client.isConnected) return gameGlobal.client.apiRequest(path, body, repeat);
  LogMgr.warn('请先登录请求未初始化');
  return null;
}

/** Repeats a request until `isDone` accepts its result. Null if the retries run out or there is no session. */
async function poll(
  send: (retriesLeft: number) => Promise<Result | null>,
  isDone: (result: Result) => boolean,
  retries: number,
): Promise<Result | null> {
  const deadline = clock.monotonic() + POLL_TIMEOUT_MS;
  for (let left = retries; ; left--) {
    const result = await send(left);
    if (!result || isDone(result)) return result;
    if (left <= 0 || clock.monotonic() > deadline) return null;
    await clock.delay(RETRY_DELAY_MS);
  }
}

/** Null unless the response has a list: any other says nothing about the records. Ids come as numbers or as texts. */
function recordsOf(result: Result | null): BuyRecord[] | null {
  if (!result?.isSuccess() || !Array.isArray(result.data)) return null;
  return result.data.map((record: Partial<Record<keyof BuyRecord, unknown>>) => ({
    orderId: String(record.orderId ?? ''),
    merchandiseId: String(record.merchandiseId),
    shopId: String(record.shopId ?? ''),
  }));
}

export async function _addOrder(order: BuyRecord & { createTime: number }): Promise<boolean> {
  return (await request(ApiKey.addOrder, order))?.isSuccess() ?? false;
}

/** Resolves to all unconsumed records, or to null if the server can't list them. */
export async function listRecords(retries: number): Promise<BuyRecord[] | null> {
  const hasList = (result: Result) => recordsOf(result) !== null;
  return recordsOf(await poll(() => request(ApiKey.findAllRecords), hasList, retries));
}

/** Polls until the server lists at least one unconsumed record that matches, and resolves to all that do. */
export async function findAllRecords(
  retries: number,
  matches: (record: BuyRecord) => boolean,
): Promise<BuyRecord[]> {
  const matching = (result: Result | null) => (recordsOf(result) ?? []).filter(matches);
  const hasMatch = (result: Result) => matching(result).length > 0;
  return matching(await poll(() => request(ApiKey.findAllRecords), hasMatch, retries));
}

/** Whether the server has heard of a payment that was reported as failed. */
export async function hasRecord(paidId: string): Promise<boolean> {
  const records = paidId ? await listRecords(RETRIES) : null;
  return records?.some(({ orderId }) => orderId === paidId) ?? false;
}

export async function consumeBuyRecordByOrderId(orderId: string, retries: number): Promise<boolean> {
  const send = (retriesLeft: number) => {
    LogMgr.debug('剩余重试次数', retriesLeft);
    return request(ApiKey.consumeBuyRecordByOrderId, { orderId });
  };
  return (await poll(send, (result) => result.isSuccess(), retries)) !== null;
}

/** Consumes all records. Resolves to those that were consumed, or to null if the server doesn't say. */
export async function consumeBuyRecord(): Promise<BuyRecord[] | null> {
  const result = await request(ApiKey.consumeBuyRecord);
  if (result) LogMgr.info('获取历史未消费订单', result.errorCode.code);
  return recordsOf(result);
}
