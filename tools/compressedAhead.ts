/*
 * Gzips the script, style and JSON files of a finished build and answers preview requests for them
 * from memory. Packing happens once, when `compressedAhead` is called, so the folder must exist by
 * then and later changes to its files go unnoticed.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { extname, join, sep } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

/** The file types that are worth compressing. */
const TYPES: Readonly<Record<string, string>> = {
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
};

/** Serves precompressed files as a real host would, instead of compressing on every request. */
export function compressedAhead(outDir: string): Plugin {
  const packed = new Map<string, Buffer>();
  for (const file of readdirSync(outDir, { recursive: true, encoding: 'utf8' })) {
    if (!(extname(file) in TYPES)) continue;
    // Keys must look like request paths: on Windows, `assets\app.js` becomes `/assets/app.js`.
    packed.set(`/${file.replaceAll(sep, '/')}`, gzipSync(readFileSync(join(outDir, file))));
  }
  return {
    name: 'compressed-ahead',
    configurePreviewServer({ middlewares }) {
      middlewares.use(({ url = '', headers }, answer, next) => {
        const body = packed.get(url);
        // Other requests, such as for HTML or with a query string, fall through to the next
        // handler.
        if (!body || !headers['accept-encoding']?.includes('gzip')) return next();
        answer.writeHead(200, {
          'Content-Type': TYPES[extname(url)],
          'Content-Encoding': 'gzip',
          'Content-Length': body.length,
        });
        answer.end(body);
      });
    },
  };
}
