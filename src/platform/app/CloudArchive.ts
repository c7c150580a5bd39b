import { clock } from '@/engine';
import { inTime } from '@/core/inTime';
import { LogMgr } from '@/core/LogMgr';
import type { AppModule } from '@/lib-sdk/modules/AppModule';
import type { ArchiveHost } from '@/save/NewNetstorageMgr';

const SUCCESS = 1;
/** The codes for an account that has never uploaded an archive. */
const NO_ARCHIVE = [-6, -10];
const MAX_FAILED_PULLS = 5;
const RETRY_DELAY_MS = 3000;
const TIMEOUT_MS = 10_000;
/** Answers that were held back while the game was hidden arrive right after the return. */
const OLD_ANSWER_MS = 1000;

/** The account's cloud archive in the native apps. Nothing is uploaded until a pull has succeeded. */
export class CloudArchive implements ArchiveHost {
  private IspullCloudArchive = false;
  /** Counts over the whole run. */
  private pullCloudArchiveCount = 0;
  private lastAnswer: Promise<unknown> = Promise.resolve();
  /** The last request wasn't answered in time, so more than one old answer may still come. */
  private isLate = false;

  constructor(private readonly host: Pick<AppModule, 'pullCloudArchive' | 'uploadCloudArchive'>) {}

  /** Rejects after the sixth failure. Silence is not retried: the player is waiting at the loading screen. */
  async pull(key: string): Promise<string | null> {
    for (;;) {
      const reply = await inTime(this.request(key), TIMEOUT_MS, null);
      this.isLate = !reply;
      if (!reply) throw new Error('The host did not respond');
      const { code, value } = reply;
      if (code === SUCCESS || NO_ARCHIVE.includes(code)) {
        this.IspullCloudArchive = true;
        // A wipe uploads null, which comes back as its JSON text.
        return code === SUCCESS && value !== 'null' ? value : null;
      }
      if (++this.pullCloudArchiveCount > MAX_FAILED_PULLS)
        throw new Error(`The host failed with code ${code}`);
      LogMgr.info('存档接口 获取存档 重试:', this.pullCloudArchiveCount);
      await clock.delay(RETRY_DELAY_MS);
    }
  }

  async push(key: string, text: string | null): Promise<boolean> {
    if (!this.IspullCloudArchive) {
      LogMgr.info('存档接口 未获取到存档');
      return false;
    }
    const upload = new Promise<number>((resolve) => this.host.uploadCloudArchive(key, text, resolve));
    const code = await inTime(upload, TIMEOUT_MS, null);
    LogMgr.info('存档接口 上传存档:', code);
    return code === SUCCESS;
  }

  /** An answer doesn't name its request. So wait for that to the last one, which may be out of date. */
  private async request(key: string): Promise<{ code: number; value: string }> {
    await (this.isLate ? clock.delay(OLD_ANSWER_MS) : inTime(this.lastAnswer, OLD_ANSWER_MS, null));
    const answer = new Promise<{ code: number; value: string }>((resolve) =>
      this.host.pullCloudArchive(key, (code, value) => resolve({ code, value })),
    );
    this.lastAnswer = answer;
    return answer;
  }
}
