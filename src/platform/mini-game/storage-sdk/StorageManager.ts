import { clock, hostEvents, storage, type Alarm } from '@/engine';
import { log } from './log';
import { StorageNet, type PlatformSdk } from './StorageNet';
import { StorageNetItem } from './StorageNetItem';
import { LoadEvent, StorageRecord } from './StorageRecord';

export interface LoadCallbacks {
  /** Awaited before loading continues. */
  loadEventCallback?(event: LoadEvent, local: StorageRecord, cloud: StorageRecord): unknown;
  loadCallback?(data: unknown): void;
}

const LOCAL_PREFIX = 'vs_storage_';
/** Saves within this time of each other share one upload. */
const DEBOUNCE_MS = 100;
/** A burst of saves is uploaded after this time at the latest. */
const MAX_BURST_MS = 1000;
const MIN_UPLOAD_INTERVAL_MS = 3000;

/**
 * Stores one record locally and in the cloud. Local writes are immediate; uploads are debounced and
 * throttled.
 */
export class StorageManager {
  storageKey = 'Vs_Default';
  storageData: StorageRecord | null = null;
  private debounceId: Alarm | null = null;
  /** The start time of the current burst of saves. */
  private debounceTime: number | null = null;
  private delaySaveId: Alarm | null = null;
  private lastNetSaveTime = -Infinity;
  /** Saves that no upload has included yet. */
  private isUploadDue = false;

  constructor() {
    hostEvents.on('hide', this.onHide, this);
  }

  init(appId: number | string, memId: string, sdk: PlatformSdk | null): void {
    if (appId && memId && sdk) StorageNet.init(appId, memId, sdk);
    else log.error('初始化失败-参数异常', { appId, uuid: memId, token: sdk !== null });
  }

  setStorageKey(key = 'Vs_Default'): void {
    this.storageKey = key;
  }

  /** Loads the copy with the higher version. The cloud wins a tie. */
  async load({ loadEventCallback, loadCallback }: LoadCallbacks = {}): Promise<unknown> {
    const local = new StorageRecord(this.storageKey);
    const text = storage.get(LOCAL_PREFIX + this.storageKey);
    local.init(text);
    const cloud = new StorageRecord(this.storageKey, -2);
    const { event, data } = await StorageNetItem.getItem(this.storageKey);
    cloud.init(data);
    log.info('本地存档版本', local.version, '云存档版本', cloud.version);
    if (text === null) await loadEventCallback?.(LoadEvent.LocalNotExsit, local, cloud);
    else if (local.version <= 0) await loadEventCallback?.(LoadEvent.LocalParseError, local, cloud);
    if (event !== LoadEvent.NetLoadSuccess) await loadEventCallback?.(event, local, cloud);
    else if (cloud.version <= 0) await loadEventCallback?.(LoadEvent.NetParseError, local, cloud);
    const isLocal = local.version > cloud.version;
    log.warn(isLocal ? '使用 - 【本地存档】' : '使用 - 【云存档】');
    this.storageData = isLocal ? local : cloud;
    loadCallback?.(this.storageData.data);
    return this.storageData.data;
  }

  get(): unknown {
    if (!this.storageData) log.error('存档未加载!');
    return this.storageData?.data;
  }

  /**
   * Resolves to false before a load has finished. A failed upload is only logged: the next one includes its
   * data.
   */
  async save(data: unknown, immediately = false): Promise<boolean> {
    const record = this.storageData;
    if (!record) {
      log.error('存档未加载!');
      return false;
    }
    record.data = data;
    record.version = Math.max(100, record.version) + 1;
    this.saveLocal(record);
    this.saveNet(DEBOUNCE_MS, immediately);
    return true;
  }

  private saveLocal(record: StorageRecord): void {
    const stored = storage.set(LOCAL_PREFIX + this.storageKey, record.toString());
    if (stored) log.info('本地存档-保存成功', record.version);
    else log.error('本地存档-保存失败', record.version);
  }

  saveNet(delay = DEBOUNCE_MS, immediately = false): void {
    const now = clock.monotonic();
    this.isUploadDue = true;
    if (immediately) void this.finalSaveNet();
    else if (this.debounceTime !== null && now - this.debounceTime > MAX_BURST_MS) this.toSaveNet();
    else {
      this.debounceId?.cancel();
      this.debounceTime ??= now;
      this.debounceId = clock.after(delay, () => this.toSaveNet());
    }
  }

  /** Uploads, or waits for a full interval if the last upload was too recent. */
  private toSaveNet(): void {
    this.endBurst();
    this.delaySaveId?.cancel();
    if (clock.monotonic() - this.lastNetSaveTime < MIN_UPLOAD_INTERVAL_MS)
      this.delaySaveId = clock.after(MIN_UPLOAD_INTERVAL_MS, () => this.toSaveNet());
    else void this.finalSaveNet();
  }

  private async finalSaveNet(): Promise<boolean> {
    this.endBurst();
    this.delaySaveId?.cancel();
    this.lastNetSaveTime = clock.monotonic();
    this.isUploadDue = false;
    const { version } = this.storageData!;
    const uploaded = await StorageNetItem.setItem(this.storageKey, String(this.storageData));
    if (uploaded) log.info('云存档-保存成功', version);
    else log.error('云存档-保存失败', version);
    return uploaded;
  }

  /** The game may never be shown again. */
  private onHide(): void {
    if (this.isUploadDue) void this.finalSaveNet();
  }

  private endBurst(): void {
    this.debounceId?.cancel();
    this.debounceTime = null;
  }
}
