import { render } from '../../../assets/sound';
import type { SoundSource } from '../../../assets/sources';
import type { Reader } from '../Made';

const lengths = new Map<string, number>();

/** Seconds. The browser renders the same samples again. */
function lengthOf(name: string): number {
  const sound = render(name);
  if (sound === undefined) throw new Error(`there is no sound "${name}"`);
  return sound.channels[0]!.length / sound.rate;
}

export const read: Reader = ({ plays }: SoundSource) => {
  const length = lengths.get(plays) ?? lengthOf(plays);
  lengths.set(plays, length);
  return { data: [plays, length] };
};
