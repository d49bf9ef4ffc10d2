/*
 * Finds the file for a request in a release folder and passes it to `sendFile`, packed if the
 * browser takes it so. When there is none the response stays untouched, so the caller can try
 * another source.
 */
import { existsSync, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { join, normalize } from 'node:path';
import { sendFile } from './sendFile';

const release = 'dist/release';
const isLasting = (address: string): boolean =>
  /^\/(code|resource)\/|^\/(img|audio|qufu_resource1)\/.*\?qufu_version=./.test(address);

/** The best first. */
const packings = [
  ['br', '.br'],
  ['gzip', '.gz'],
] as const;

/** Serves the release as any web server would. Says whether there is such a file. */
export function serveRelease(request: IncomingMessage, response: ServerResponse, folder = release): boolean {
  const address = request.url ?? '/';
  const { pathname } = new URL(address, 'http://localhost');
  // Normalizing while the path still starts with "/" drops leading "..": "/../a" becomes "/a"
  // before the folder is joined on.
  const file = join(folder, normalize(decodeURIComponent(pathname === '/' ? '/index.html' : pathname)));
  if (!existsSync(file) || !statSync(file).isFile()) return false;
  // Without the header this gives "undefined", which matches no packing.
  const accepted = String(request.headers['accept-encoding']).split(/\W+/);
  const packing = packings.find(([name, ending]) => accepted.includes(name) && existsSync(file + ending));
  if (packing) response.setHeader('Content-Encoding', packing[0]);
  sendFile(response, file, isLasting(address), file + (packing?.[1] ?? ''));
  return true;
}
