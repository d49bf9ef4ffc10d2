import { defineConfig, type Plugin, runnerImport } from 'vite';
import { leanPixi } from './tools/release/leanPixi.ts';

/** The renderers that few browsers need stay out of the part that all load. */
const isUsualPixi = (id: string): boolean =>
  /node_modules[\\/]pixi\.js[\\/]/.test(id) &&
  !/[\\/](gpu|canvas|accessibility|dom)[\\/]|[\\/]index\.mjs$|webworker|browserAll|utils[\\/]path|LoaderParser|Canvas\w*(MaskPipe|FilterSystem)|isMobile|isWebKit/i.test(
    id,
  );

/** The client needs the names of the tables alone: what stands in them was checked by the content build. */
const tableNames: Plugin = {
  name: 'table-names',
  apply: 'build',
  async load(id) {
    if (!id.endsWith('/src/config/tables.ts')) return null;
    const { module } = await runnerImport<{ tables: object }>(id);
    return `export const tables = ${JSON.stringify(Object.fromEntries(Object.keys(module.tables).map((name) => [name, 1])))}`;
  },
};

/** The login page is small and shows at once; it loads the game's code, named by `manifest.json`, behind its bar. */
export default defineConfig({
  base: './',
  publicDir: false,
  plugins: [tableNames, leanPixi],
  build: {
    outDir: 'dist/release',
    target: 'es2022',
    chunkSizeWarningLimit: 4000,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      input: { index: 'index.html', main: 'src/shell/Main.ts' },
      preserveEntrySignatures: 'allow-extension',
      output: {
        entryFileNames: 'code/[name]-[hash].js',
        chunkFileNames: 'code/[name]-[hash].js',
        assetFileNames: 'code/[name]-[hash][extname]',
        codeSplitting: {
          groups: [
            { name: 'imports', test: /preload-helper/, priority: 2 },
            { name: 'pixi', test: isUsualPixi, priority: 1 },
          ],
        },
      },
    },
  },
});
