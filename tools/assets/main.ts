import { buildAssets } from './build';

const start = performance.now();
const { built, problems } = await buildAssets();
const time = Math.round(performance.now() - start);
for (const problem of problems) console.error(problem);
if (problems.length > 0) {
  console.error(`\nassets: ${problems.length} problems. Everything else is built`);
  process.exitCode = 1;
} else console.log(`assets: ${built} sources built in ${time} ms`);
