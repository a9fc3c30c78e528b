import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    ssr: true,
    outDir: 'build/bench',
    target: 'node20',
    rollupOptions: {
      input: ['tools/bench/main.ts', 'tools/bench/gameServer.ts'],
      output: { entryFileNames: '[name].js' },
    },
  },
});
