import { createServer } from 'vite';
import { loadContent } from '../content';
import { contentFiles } from './contentFiles';
import type { WebServer } from './WebServer';

/** What the page needs of the theme; a change of nothing else redraws the windows and keeps the game running. */
const isTheme = (path: string): boolean => /default\.thm|gameUi|assets\/ui\/|\.res\.json$/.test(path);

/** Serves the client from its sources. A change of code or content reaches the open page. Returns the way to stop. */
export async function servePage(web: WebServer): Promise<() => Promise<void>> {
  const vite = await createServer({
    configFile: false,
    server: {
      middlewareMode: true,
      hmr: { server: web.server },
      watch: { ignored: ['**/dist/**', '**/content/**'] },
    },
    optimizeDeps: { entries: ['index.html', 'src/shell/Main.ts'] },
    plugins: [
      {
        name: 'sandbox-page',
        transformIndexHtml: () => [
          { tag: 'script', attrs: { type: 'module', src: '/sandbox/web/refresh.ts' }, injectTo: 'body' },
        ],
      },
    ],
  });
  web.page = (request, response) => vite.middlewares(request, response);
  const stopWatching = contentFiles.watch((paths) => {
    loadContent();
    if (paths.every(isTheme)) vite.ws.send('content:theme');
    else vite.ws.send({ type: 'full-reload' });
  });
  return async () => {
    stopWatching();
    await vite.close();
  };
}
