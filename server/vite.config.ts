import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    ssr: true,
    outDir: 'build/server',
    target: 'node20',
    rollupOptions: {
      input: { main: 'server/main.ts', game: 'server/game.ts' },
      output: { entryFileNames: '[name].js' },
    },
  },
});
