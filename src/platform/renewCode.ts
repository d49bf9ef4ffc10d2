import { http } from './services/http';

/**
 * Code that came half, while the web server was being filled, stays so in the browser's store. This asks for all that the
 * page has loaded anew, past the store: the next page stands on it.
 */
export async function renewCode(): Promise<void> {
  const files = performance.getEntriesByType('resource').map(({ name }) => name);
  const code = new Set(files.filter((name) => /\/code\/[^/]+\.js$/.test(name)));
  await Promise.all([...code].map((name) => http.bytes(name, { cache: 'reload' })));
}
