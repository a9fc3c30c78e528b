import { touches } from '../../engine';

/** Milliseconds from one tap of somebody in a hurry to the next. */
const HASTE = 500;

/** For what follows a battle: who still taps the battle on has not chosen any of its buttons. */
export function ignoreHaste(): void {
  if (touches.wasBusy(HASTE)) touches.ignore();
}
