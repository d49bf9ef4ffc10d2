import { createServer, type Plugin, type ViteDevServer } from 'vite';
import { loadContent } from '../content';
import { contentFiles } from './contentFiles';
import { serveRelease } from './releaseFiles';
import { json, type WebServer } from './WebServer';

/** Files that hold nothing but skins: when only they change, the game goes on and shows its windows anew. */
const isTheme = (path: string): boolean => /default\.thm|gameUi/.test(path);

/** What stands in `manifest.json` while the client plays from its sources. */
const fromSources = { game: ['allmanifest.json', 'src/shell/Main.ts'] };

/** The packages that the client's code imports. */
export const packages = [
  'pixi.js',
  'pixi.js/events',
  'pixi.js/filters',
  'pixi.js/unsafe-eval',
  '@pixi/sound',
  'fflate',
  'uqr',
];

/** Serves the client from its sources. `follows`: changes of code and content reach the open page. */
export async function serveSources(web: WebServer, follows: boolean): Promise<() => Promise<void>> {
  const vite = await createServer({
    configFile: false,
    // What isn't there is missing, not the start page.
    appType: 'mpa',
    server: {
      middlewareMode: true,
      hmr: { server: web.server },
      watch: follows ? { ignored: ['**/dist/**', '**/content/**', '**/sandbox/**'] } : null,
    },
    // Seeking them in the sources would take the first start some seconds.
    optimizeDeps: { noDiscovery: true, include: packages },
    plugins: [refreshing(follows)],
  });
  // The page asks for them as soon as the player enters.
  for (const file of ['/src/login/main.ts', '/src/shell/Main.ts', '/src/ui/features.ts'])
    void vite.warmupRequest(file);
  web.page = async (request, response, { pathname }) => {
    if (pathname === '/manifest.json') json(response, fromSources);
    else if (pathname === '/allmanifest.json') json(response, contentFiles.manifest());
    else if (!contentFiles.serve(pathname, response) && !(await contentFiles.await(pathname, response)))
      vite.middlewares(request, response);
  };
  const stopWatching = follows ? contentFiles.watch((paths) => contentChanged(vite, paths)) : () => {};
  return async () => {
    stopWatching();
    await vite.close();
  };
}

/**
 * Serves the client as `npm run build` made it, and content by its logical names for hosts that ask so. The files of
 * `before` stand before those of the release.
 */
export function serveBuilt(web: WebServer, before?: string): void {
  web.page = (request, response, { pathname }) => {
    if (before && serveRelease(request, response, before)) return;
    if (!serveRelease(request, response) && !contentFiles.serve(pathname, response))
      response.writeHead(404).end();
  };
}

const refreshing = (isOn: boolean): Plugin => ({
  name: 'sandbox-refresh',
  transformIndexHtml: () =>
    isOn
      ? [{ tag: 'script', attrs: { type: 'module', src: '/sandbox/web/refresh.ts' }, injectTo: 'body' }]
      : [],
});

function contentChanged(vite: ViteDevServer, paths: string[]): void {
  loadContent();
  if (paths.every(isTheme)) vite.ws.send('content:theme');
  else vite.ws.send({ type: 'full-reload' });
}
