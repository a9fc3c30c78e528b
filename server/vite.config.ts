import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    ssr: true,
    target: 'node20',
    rollupOptions: {
      input: 'server/game.ts',
      output: { entryFileNames: '[name].js' },
    },
  },
});
