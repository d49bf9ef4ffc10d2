import { existsSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join, normalize } from 'node:path';
import { sendFile } from './sendFile';

const release = 'dist/release';
const isLasting = (address: string): boolean =>
  /^\/(code|resource)\/|^\/(img|audio|qufu_resource1)\/.*\?qufu_version=./.test(address);

/** Serves the release as any web server would. Says whether there is such a file. */
export function serveRelease(request: IncomingMessage, response: ServerResponse, folder = release): boolean {
  const address = request.url ?? '/';
  const { pathname } = new URL(address, 'http://localhost');
  const file = join(folder, normalize(decodeURIComponent(pathname === '/' ? '/index.html' : pathname)));
  if (!existsSync(file) || !statSync(file).isFile()) return false;
  const isZipped = /\bgzip\b/.test(request.headers['accept-encoding'] ?? '') && existsSync(`${file}.gz`);
  if (isZipped) response.setHeader('Content-Encoding', 'gzip');
  sendFile(response, file, isLasting(address), isZipped ? `${file}.gz` : file);
  return true;
}
