import { clock, scenes, Sprite } from '../engine';

/** Takes the page's own first picture away. */
export const dropFirstPicture = (): void => document.getElementById('first')?.remove();

/** Resolves when the launch has a picture of its own. */
export async function launchPicture(): Promise<void> {
  while (!scenes.running?.findComponents(Sprite).some(({ frame }) => frame)) await clock.sleep(20);
}
