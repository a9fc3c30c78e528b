import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    ssr: 'tools/bench/main.ts',
    outDir: 'build/bench',
    target: 'node20',
    rollupOptions: { output: { entryFileNames: 'main.js' } },
  },
});
