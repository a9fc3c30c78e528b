import { clock, scenes, Sprite } from '../engine';

/** Removes the picture that the page itself shows at first. */
export const dropFirstPicture = (): void => document.getElementById('first')?.remove();

/** Resolves when the launch shows a picture of its own. */
export async function launchPicture(): Promise<void> {
  while (!scenes.running?.findComponents(Sprite).some(({ frame }) => frame)) await clock.sleep(20);
}
