/*
 * Asks public time services one after another and falls back to the device's date. For a release that has no game
 * server but must not trust the device: set `hosts` and pass the result to `serverClock._update`. Otherwise
 * `NewNetstorageMgr.GetServerTime` sets that clock.
 */
import { clock } from '@/engine';
import { SingletonMgr } from '@/core/SingletonMgr';
import { HttpMgr } from '@/platform/HttpMgr';

/** The fields in which the public time services return the time. */
interface TimeResponse {
  sysTime2?: string;
  server_time?: number;
  data?: unknown;
}

/** The path of each service, and how to read milliseconds since 1970 from its response. */
const SOURCES = [
  { scheme: 'http', path: '/getSysTime.do', read: ({ sysTime2 = '' }: TimeResponse) => Date.parse(sysTime2) },
  { scheme: 'http', path: '/api/server/_stm', read: ({ server_time }: TimeResponse) => server_time },
  {
    scheme: 'https',
    path: '/ipromotion/cube/toc/component/base/getServerCurrentTime',
    read: ({ data }: TimeResponse) => data,
  },
  {
    scheme: 'http',
    path: '/gw/mtop.common.getTimestamp/',
    read: ({ data }: TimeResponse) => (data as { t: unknown }).t,
  },
];

const RETRIES = 1;

class TimeSources extends SingletonMgr {
  /** The configured host of each service, in the order of `SOURCES`. A service without a host is skipped. */
  hosts: readonly string[] = [];

  async _getServerTime(index = 0): Promise<number> {
    for (let i = index; i < SOURCES.length; i++) {
      const time = this.hosts[i] ? await this.ask(i) : 0;
      if (time) return time;
    }
    return this.getLocalTime();
  }

  getLocalTime(): number {
    return clock.now();
  }

  /** Resolves to 0 if the request fails or the response is invalid. */
  private async ask(index: number): Promise<number> {
    const { scheme, path, read } = SOURCES[index];
    const reply = await new Promise((resolve) =>
      HttpMgr.get(
        '',
        {},
        (_error, json) => resolve(json),
        RETRIES,
        `${scheme}://${this.hosts[index]}${path}`,
      ),
    );
    try {
      return Number(read(reply as TimeResponse)) || 0;
    } catch {
      return 0;
    }
  }
}

export const ServerTime = TimeSources.getInstance();
