import { bundles } from '../../engine/bundles';

export const FEATURE_BUNDLE = 'subscripts1';

/** Loads the game's own code, with a word for each file and one at the end. False when that failed. */
export async function loadFeature(progress: () => void): Promise<boolean> {
  const bundle = await bundles.load(FEATURE_BUNDLE, { progress });
  progress();
  return bundle !== null;
}
