import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, sep } from 'node:path';
import { gzipSync } from 'node:zlib';

/** A running web server. The address ends with a slash. */
export interface Site {
  readonly address: string;
  close(): Promise<void>;
}

/** A site whose network and release a test can change while pages are open. */
export interface BuiltSite extends Site {
  readonly folder: string;
  /** Replaces all files with those of another build. */
  release(outDir: string): void;
  /** Cuts the connection of every request whose path matches. Null lets all through. */
  blocked: RegExp | null;
  /** Gives wrong responses for the files whose path matches. Null gives the right ones. */
  fault: { readonly files: RegExp; respond(response: ServerResponse, file: Buffer): void } | null;
}

const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.webp': 'image/webp',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
};
const COMPRESSED = new Set(['.js', '.css', '.json']);
/** Their names change with their content. */
const CACHED_FOLDER = '/assets/';

/** The contents of the files that a host would compress, by path. Compressing on request would slow the first visit. */
function compress(outDir: string): Map<string, Buffer> {
  const files = readdirSync(outDir, { recursive: true, encoding: 'utf8' });
  const texts = files.filter((file) => COMPRESSED.has(extname(file)));
  return new Map(
    texts.map((file) => [`/${file.replaceAll(sep, '/')}`, gzipSync(readFileSync(join(outDir, file)))]),
  );
}

/** Serves a built site as a static host would. */
export async function builtSite(outDir: string): Promise<BuiltSite> {
  let folder = outDir;
  let compressed = compress(outDir);
  const server = createServer(({ url = '', headers, socket }, response) => {
    const path = decodeURI(url.split('?')[0]).replace(/\/$/, '/index.html');
    if (site.blocked?.test(path)) return void socket.destroy();
    const file = join(folder, path);
    if (path.includes('..') || !existsSync(file) || !statSync(file).isFile()) {
      response.writeHead(404).end();
      return;
    }
    if (site.fault?.files.test(path)) return site.fault.respond(response, readFileSync(file));
    const packed = headers['accept-encoding']?.includes('gzip') ? compressed.get(path) : undefined;
    const body = packed ?? readFileSync(file);
    response
      .writeHead(200, {
        'Content-Type': TYPES[extname(path)] ?? 'application/octet-stream',
        'Content-Length': body.length,
        'Cache-Control': path.startsWith(CACHED_FOLDER) ? 'max-age=31536000, immutable' : 'no-cache',
        ...(packed && { 'Content-Encoding': 'gzip' }),
      })
      .end(body);
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const site: BuiltSite = {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    blocked: null,
    fault: null,
    get folder() {
      return folder;
    },
    release(newer) {
      folder = newer;
      compressed = compress(newer);
    },
    async close() {
      server.closeAllConnections();
      await new Promise((closed) => server.close(closed));
    },
  };
  return site;
}
