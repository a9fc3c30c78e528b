// The quick checks to run while working: types, lint, imports and formatting.
import { READING, runAll } from './checks.mjs';
import { installPackages } from './setup.mjs';

installPackages();
// Writes the types of asset paths and text ids, which the type check needs.
await import('./data.mjs');
await runAll(READING);
