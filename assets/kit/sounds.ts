import type { AudioTrigger } from '../../src/ui/sound/AudioComp';
import { type AnyHandle, sound } from '../prefab';

const WHEN_SHOWN: AudioTrigger.Auto = 0;

/** Plays a sound when the node is first shown, or each time if `always` is set. */
export function soundWhenShown(of: AnyHandle, name: string, always = false): void {
  of.with('AudioComp', { clip: sound(`audio/sound/${name}`), triggered: WHEN_SHOWN, isLoop: always });
}
