import type { HeapProfiler } from 'node:inspector';
import { Session } from 'node:inspector/promises';

/** The interval is in bytes. Objects that were collected before the end count too. */
const SAMPLING = {
  samplingInterval: 512,
  includeObjectsCollectedByMajorGC: true,
  includeObjectsCollectedByMinorGC: true,
};

const bytesBelow = ({ selfSize, children }: HeapProfiler.SamplingHeapProfileNode): number =>
  children.reduce((sum, child) => sum + bytesBelow(child), selfSize);

/** Mean bytes allocated per call. */
export async function allocation(work: () => unknown, calls: number): Promise<number> {
  const session = new Session();
  session.connect();
  await session.post('HeapProfiler.startSampling', SAMPLING);
  for (let i = 0; i < calls; i++) await work();
  const { profile } = await session.post('HeapProfiler.stopSampling');
  session.disconnect();
  return bytesBelow(profile.head) / calls;
}
