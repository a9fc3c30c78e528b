import { buildContent } from './build';

const start = performance.now();
buildContent();
console.log(`content: built in ${Math.round(performance.now() - start)} ms`);
