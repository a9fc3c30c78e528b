import { touches } from '../../engine';

/** Greatest time in milliseconds between two taps of an impatient player */
const HASTE = 500;

/**
 * Called when a battle ends: ignores the rest of a series of fast taps, which are not meant for the buttons that now
 * appear.
 */
export function ignoreHaste(): void {
  if (touches.wasBusy(HASTE)) touches.ignore();
}
