import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    ssr: true,
    outDir: 'build/server',
    emptyOutDir: false, // other tests may be reading it
    target: 'node20',
    rollupOptions: {
      input: 'server/game.ts',
      output: { entryFileNames: '[name].js' },
    },
  },
});
