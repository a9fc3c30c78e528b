/** About half of the features: the fourth part of the game's code. */
import.meta.glob(['./features/[a-g]*/**/*.ts', '!**/*.test.ts', '!**/testing*', '!**/testing/**'], {
  eager: true,
});
