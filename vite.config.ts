import { defineConfig } from 'vite';

/** The renderers that few browsers need stay out of the part that all load. */
const isUsualPixi = (id: string): boolean =>
  /node_modules[\\/]pixi\.js[\\/]/.test(id) &&
  !/[\\/](gpu|canvas|accessibility|dom)[\\/]|[\\/]index\.mjs$|webworker|browserAll/i.test(id);

/** The login page is small and shows at once; it loads the game's code, named by `manifest.json`, behind its bar. */
export default defineConfig({
  base: './',
  publicDir: false,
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
