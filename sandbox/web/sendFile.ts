/*
 * Streams a file with the headers for its type and caching; headers set before, such as the
 * encoding, go out with them.
 */
import { createReadStream } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname } from 'node:path';

const types: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.mp3': 'audio/mpeg',
  '.woff2': 'font/woff2',
};

/** Sends a file. One that never changes under its address stays with the browser. */
export function sendFile(response: ServerResponse, file: string, isLasting: boolean, stored = file): void {
  // The type follows `file`, not `stored`: "main.js.br" still goes out as JavaScript.
  response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream');
  // With "no-cache" the browser may keep a copy but must ask before using it.
  response.setHeader('Cache-Control', isLasting ? 'max-age=31536000, immutable' : 'no-cache');
  createReadStream(stored).pipe(response);
}
