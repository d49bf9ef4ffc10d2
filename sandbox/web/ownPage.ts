import type { IncomingMessage } from 'node:http';

const isLocal = (name: string): boolean => /^((.+\.)?localhost|127\.0\.0\.1|\[::1\])$/.test(name);

/**
 * Whether a request comes from the practice ground's own page, or from no page at all. Any page that is open in a browser
 * here reaches this machine too, even by a name of its own.
 */
export function isOwn({ headers }: IncomingMessage): boolean {
  const { host = '', origin = `http://${host}` } = headers;
  const addresses = [`http://${host}`, origin];
  if (!addresses.every((address) => URL.canParse(address))) return false;
  const [target, source] = addresses.map((address) => new URL(address)) as [URL, URL];
  return isLocal(target.hostname) && isLocal(source.hostname) && source.port === target.port;
}
