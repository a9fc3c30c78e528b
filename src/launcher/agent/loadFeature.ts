import { bundles } from '../../engine/bundles';

export const FEATURE_BUNDLE = 'subscripts1';

/** Loads the game's own code. Calls `progress` for each file and once at the end. Resolves to false if that fails. */
export async function loadFeature(progress: () => void): Promise<boolean> {
  const bundle = await bundles.load(FEATURE_BUNDLE, { progress });
  progress();
  return bundle !== null;
}
