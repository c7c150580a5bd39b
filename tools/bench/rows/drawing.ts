import type { BrowserRow } from '../row';

export default {
  title: 'drawing a full battle, against plain PixiJS with as many pictures and numbers',
  async measureIn(host) {
    const { page, errors } = await host.open('tools/bench/drawing/index.html');
    await page.waitForFunction(() => window.measure);
    const { ours, plain } = await page.evaluate(() => window.measure!());
    if (errors.length > 0) throw new Error(errors.join('\n'));
    return [
      { what: 'a picture', value: ours, unit: 'ms' },
      { what: 'a plain one', value: plain, unit: 'ms' },
      { what: 'of the plain one', value: ours / plain, unit: 'x', most: 1.5 },
    ];
  },
} satisfies BrowserRow;
