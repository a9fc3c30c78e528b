import { random } from '../../engine';
import { millisecondsNow } from '../../models/serverClock';
import { AudioKey, AudioType } from '../../ui/sound/AudioDefine';
import { AudioMgr } from '../../ui/sound/AudioMgr';
import type { XiaoMainEntity } from '../XiaoMainEntity';

/** Assumed length of a sound in seconds, until the sound has been loaded. */
const USUAL = 1.5;

/** Plays a sound, unless it is still playing. */
export function playSound({ viewData }: XiaoMainEntity, sound: AudioKey | string): void {
  const { waitSoundDuration, waitSoundPlayTime } = viewData;
  const key = String(sound);
  const now = millisecondsNow();
  const started = waitSoundPlayTime.get(key);
  const length = 1000 * (waitSoundDuration.get(key) ?? USUAL);
  // The server's clock may have been put back since.
  if (started !== undefined && now >= started && now - started < length) return;
  waitSoundPlayTime.set(key, now);
  void AudioMgr.playSXSound(AudioType.sound, sound).then((clip) => {
    if (clip) waitSoundDuration.set(key, clip.duration);
  });
}

/** `quality` is that of the piece after the merge. */
export function playMergeSound(screen: XiaoMainEntity, quality: number): void {
  const { mergeSound2, mergeSound3, mergeSound4, mergeSound5 } = screen.viewData;
  const sounds = [mergeSound2, mergeSound3, mergeSound4, mergeSound5][Math.max(quality, 2) - 2] ?? [];
  const sound = sounds[Math.floor(random(0, 100)) % sounds.length];
  if (sound) playSound(screen, sound);
}

const { sx_01, sx_03, sx_04, sx_05, sx_06, sx_07, sx_08, sx_09, sx_15 } = AudioKey;

export function playComboSound(screen: XiaoMainEntity, combo: number): void {
  playSound(screen, [sx_01, sx_01, sx_04, sx_05][combo] ?? sx_06);
  if (combo > 3) playSound(screen, sx_15);
}

/** Plays the sound of a unit that has reached the fight. */
export function playLandingSound(screen: XiaoMainEntity, combo = 0): void {
  playSound(screen, combo <= 1 ? sx_03 : combo === 2 ? sx_07 : combo === 3 ? sx_08 : sx_09);
}
