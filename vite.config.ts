import { defineConfig } from 'vite';

/** The login page is small and shows at once; it loads the game's code, named by `manifest.json`, behind its bar. */
export default defineConfig({
  base: './',
  publicDir: false,
  build: {
    outDir: 'dist/client',
    target: 'es2022',
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      input: { index: 'index.html', main: 'src/shell/Main.ts' },
      preserveEntrySignatures: 'exports-only',
      output: { entryFileNames: '[name]-[hash].js' },
    },
  },
});
