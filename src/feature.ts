/**
 * The game itself, loaded after the login. Screens, systems and components register as their modules load, so all files
 * of all features are loaded: a new one needs no line here.
 */
import.meta.glob(
  ['./*/**/*.ts', '!./{developer,engine,launcher,net}/**', '!**/*.test.ts', '!**/testing*', '!**/testing/**'],
  { eager: true },
);
