import { texts } from '../../content/text';
import { buildContent } from './build';

const start = performance.now();
buildContent();
console.log(`content: built in ${Math.round(performance.now() - start)} ms`);

/** Texts of features have numbers from 7,100,000 to 7,999,999. */
const last = Math.max(
  ...Object.keys(texts)
    .map(Number)
    .filter((id) => id < 8_000_000),
);
console.log(`Numbers for new texts: from ${Math.floor(last / 1000 + 1) * 1000}`);
