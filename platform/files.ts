import { createReadStream, readFileSync, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

export const pictures = join(import.meta.dirname, 'pictures');
export const built_app = join(import.meta.dirname, '../www');

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.pdf': 'application/pdf',
  '.woff2': 'font/woff2',
};

const compressed = new Map<string, Buffer>();

/** The app keeps its routes in the hash, so only "/" needs index.html. */
export function send_file(response: ServerResponse, folder: string, path: string): void {
  const file = join(folder, normalize(path === '/' ? '/index.html' : path));
  const found = statSync(file, { throwIfNoEntry: false });
  if (!found?.isFile()) {
    response.writeHead(404).end();
    return;
  }
  const type = types[extname(file)] ?? 'application/octet-stream';
  response.setHeader('Content-Type', type);
  // The names of built files contain a hash of their content.
  if (/-[\w-]{8}\.\w+$/.test(file)) response.setHeader('Cache-Control', 'max-age=31536000, immutable');
  // The browser caches the shop's pictures for a day, so the app shows them offline too.
  else if (folder === pictures) response.setHeader('Cache-Control', 'max-age=86400');
  // Browsers accept no Brotli over plain http.
  if (type.startsWith('font') || !response.req.headers['accept-encoding']?.includes('br')) {
    createReadStream(file).pipe(response);
    return;
  }
  const version = `${file} ${found.mtimeMs}`;
  if (!compressed.has(version)) compressed.set(version, brotliCompressSync(readFileSync(file)));
  response.setHeader('Content-Encoding', 'br');
  response.end(compressed.get(version));
}
