/** What all screens stand on: the first part of the game's code. */
import.meta.glob(
  [
    './{framework,config,models,ui,items,navigation}/**/*.ts',
    '!**/*.test.ts',
    '!**/testing*',
    '!**/testing/**',
  ],
  { eager: true },
);
