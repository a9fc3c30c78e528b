/** Boards and battles: the second part of the game's code. */
import.meta.glob(['./{battle,match3}/**/*.ts', '!**/*.test.ts', '!**/testing*', '!**/testing/**'], {
  eager: true,
});
