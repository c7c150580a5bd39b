import { ApiUtil } from '../api/ApiUtil';
import { AppApi } from '../api/AppApi';
import { log } from '../core/Console';

type SendHook = (name: string, payload: unknown) => void;

/** The part of the SDK's `GameStatistics` that talks to the host. */
export abstract class EventSender {
  /** Appended to the labels passed to the counter hooks. */
  statisticsVersion = '';
  beforeSendEventHook: SendHook | null = null;
  afterSendEventHook: SendHook | null = null;

  private isDestroyed = false;

  protected get app(): AppApi {
    return ApiUtil.getApi(AppApi);
  }

  /** Sends a record or a string unchanged. Without a payload the event goes out with its name alone. */
  reportEvent(name: string, payload?: unknown): void {
    if (this.isDestroyed) return log('当前对象已销毁不可用');
    const data = payload && typeof payload === 'object' ? JSON.stringify(payload) : payload || '';
    log('sendGameStaticsEvent', name, data);
    this.beforeSendEventHook?.(name, payload);
    if (typeof data === 'string') this.app.onNewEvent(name, data);
    this.afterSendEventHook?.(name, payload);
  }

  Stat_GameCustom(name: string, payload: unknown = ''): void {
    this.reportEvent(name, payload);
  }

  getOnlineConfigParams(key: string): string {
    return this.app.getOnlineConfigParams(key);
  }

  setUserProperty(key: string, flag: boolean): void {
    this.app.flushCurrentUserInfo(key, flag);
  }

  /** Counter hooks for a game that keeps its own counts. They send nothing. */
  _onEvent(_name: string, _label = '', _count = 1): void {}
  _onEventDuration(_name: string, _label = '', _milliseconds = 1): void {}

  /** Later events are refused. */
  destroy(): void {
    this.isDestroyed = true;
    this.beforeSendEventHook = this.afterSendEventHook = null;
  }
}
