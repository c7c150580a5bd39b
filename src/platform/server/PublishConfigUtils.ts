import { LogMgr } from '@/core/LogMgr';
import type { Platform } from '@/framework/api/Platform';
import type { PlatformResponse } from '@/framework/api/PlatformResponse';
import { isRecord, ObjectUtls } from '@/framework/base/ObjectUtls';
import { GameServerConfigs } from './GameServerConfigs';

/** The platform's client property "config". */
interface PublishedConfig {
  stat?: { url?: string; category?: string };
  /** Overrides for the active configuration set, by client version or "*". */
  versions?: Record<string, unknown>;
}

/** The statistics settings that the platform publishes. */
export const gamesetting: { statUrl?: string; statCategory?: string } = {};

function dataOrError(response: PlatformResponse, problem: string): unknown {
  if (response.isSuccess()) return response.data;
  LogMgr.warn('getClientProperty:', response.errorCode.code);
  throw new Error(problem);
}

/** Returns whether anything was applied. */
function apply({ stat, versions }: PublishedConfig): boolean {
  let changed = Boolean(stat?.url || stat?.category);
  if (stat?.url) gamesetting.statUrl = stat.url;
  if (stat?.category) gamesetting.statCategory = stat.category;
  const { active } = GameServerConfigs;
  const override = (version: string) => {
    const values = versions?.[version];
    if (!isRecord(values)) return;
    ObjectUtls.overrideCopy(active, values);
    changed = true;
  };
  override('*');
  override(active.version);
  return changed;
}

export const PublishConfigUtils = {
  /** Merges the platform's published settings into the active set. Failures are logged; the game can do without. */
  async initConfigs(platform: Platform, onChanged: () => void): Promise<void> {
    LogMgr.info('初始配置');
    try {
      const published = dataOrError(await platform.publish.getClientProperty('config'), '初始化配置失败');
      if (apply(published ?? {})) onChanged();
      if (GameServerConfigs.active.disableGetPackageInfo) return;
      dataOrError(await platform.publish.getPackageInfo(), '获取渠道信息失败');
    } catch (error) {
      LogMgr.error(error);
    }
  },
};
