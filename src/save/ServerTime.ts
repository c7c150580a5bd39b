import { SingletonMgr } from '@/core/SingletonMgr';
import { clock, http } from '@/engine';

/** How the answers of the public time services name the time. */
interface Answer {
  sysTime2?: string;
  server_time?: number;
  data?: unknown;
}

/** Each service by its path and the milliseconds since 1970 in its answer. */
const SOURCES = [
  { scheme: 'http', path: '/getSysTime.do', read: ({ sysTime2 = '' }: Answer) => Date.parse(sysTime2) },
  { scheme: 'http', path: '/api/server/_stm', read: ({ server_time }: Answer) => server_time },
  {
    scheme: 'https',
    path: '/ipromotion/cube/toc/component/base/getServerCurrentTime',
    read: ({ data }: Answer) => data,
  },
  {
    scheme: 'http',
    path: '/gw/mtop.common.getTimestamp/',
    read: ({ data }: Answer) => (data as { t: unknown }).t,
  },
];

const PATIENCE = 5000;

/** Asks others for the time, in turn, and the device when none of them answers. */
class TimeSources extends SingletonMgr {
  /** The services' hosts in their order, a setting; one that is missing is passed over. */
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

  /** 0 when the service can't be had, or answers something else. */
  private async ask(index: number): Promise<number> {
    const { scheme, path, read } = SOURCES[index];
    const request = { url: `${scheme}://${this.hosts[index]}${path}`, timeout: PATIENCE };
    const first = await http.send(request);
    const { status, text } = first.status === 200 ? first : await http.send(request);
    if (status !== 200) return 0;
    try {
      return Number(read(JSON.parse(text) as Answer)) || 0;
    } catch {
      return 0;
    }
  }
}

export const ServerTime = TimeSources.getInstance();
