import type { BrowserRow } from '../row';
import { benchSite, measureReference } from '../site';
import { referenceTime } from '../timing';

export default {
  title: 'this machine: 1 ref is the time that the reference work takes',
  site: benchSite,
  measureIn: async (host) => [
    { what: 'in Node', value: referenceTime(), unit: 'ms' },
    { what: 'in a page, with drawing', value: await measureReference(host, host.address), unit: 'ms' },
  ],
} satisfies BrowserRow;
