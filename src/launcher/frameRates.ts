import { storage } from '../engine/storage/storage';
import { localKey } from './localKey';
import { parts } from './parts';

/** Frames per second, in the form that agents expect */
export const HIGH_FRAME_RATE = '60';
export const LOW_FRAME_RATE = '30';
export const LONG_LOW_FRAME_RATE = '24';

/** The frame rate that the player has chosen, or else the platform's default. */
export function chosenFrameRate(): string {
  const choice = storage.get(localKey.highFrame);
  if (choice) return choice === '1' ? HIGH_FRAME_RATE : LOW_FRAME_RATE;
  return String(parts.Agent.getSwitch('defaultFrame', () => HIGH_FRAME_RATE));
}
