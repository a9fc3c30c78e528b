import { type AudioClip, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AudioMgr } from './AudioMgr';

declare global {
  interface Components {
    AudioComp: AudioComp;
  }
}

export enum AudioCompType {
  /** Music: silent here, see `AudioDuelComp`. */
  Bg = 0,
  Sound = 1,
}

export enum AudioTrigger {
  /** Sounds when its node is first shown. */
  Auto = 0,
  /** Is the sound of the button on its node. */
  Click = 1,
}

/** Gives a node a sound of its own. */
@component('AudioComp')
export class AudioComp extends BaseComponent {
  clip: AudioClip | null = null;
  /** Sounds each time that its node is shown. */
  isLoop = false;
  type = AudioCompType.Sound;
  triggered = AudioTrigger.Click;
  /** A factor of the player's volume. */
  volume = 1;

  private _isPlayed = false;

  override onEnable(): void {
    if (this.triggered !== AudioTrigger.Auto || (this._isPlayed && !this.isLoop)) return;
    this._isPlayed = true;
    this.playAgain();
  }

  playAgain(): void {
    if (this.type === AudioCompType.Sound) AudioMgr.playSound(this.clip, this.volume);
  }
}
