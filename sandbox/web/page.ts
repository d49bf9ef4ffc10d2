import { createServer, type Plugin, type ViteDevServer } from 'vite';
import { loadContent } from '../content';
import { contentFiles } from './contentFiles';
import type { WebServer } from './WebServer';

/** Files that hold nothing but skins: when only they change, the game goes on and shows its windows anew. */
const isTheme = (path: string): boolean => /default\.thm|gameUi/.test(path);

/** Serves the client from its sources. `follows`: changes of code and content reach the open page. */
export async function servePage(web: WebServer, follows: boolean): Promise<() => Promise<void>> {
  const vite = await createServer({
    configFile: false,
    server: {
      middlewareMode: true,
      hmr: { server: web.server },
      watch: follows ? { ignored: ['**/dist/**', '**/content/**', '**/sandbox/**'] } : null,
    },
    optimizeDeps: { entries: ['index.html', 'src/shell/Main.ts'] },
    plugins: [refreshing(follows)],
  });
  web.page = (request, response) => vite.middlewares(request, response);
  const stopWatching = follows ? contentFiles.watch((paths) => contentChanged(vite, paths)) : () => {};
  return async () => {
    stopWatching();
    await vite.close();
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
