import { type AudioClip, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AudioMgr } from './AudioMgr';

declare global {
  interface Components {
    AudioComp: AudioComp;
  }
}

export enum AudioCompType {
  /** Music. This class does not play it, only `AudioDuelComp` does. */
  Bg = 0,
  Sound = 1,
}

export enum AudioTrigger {
  /** Plays when its node is first shown. */
  Auto = 0,
  /** Replaces the click sound of the button on its node. */
  Click = 1,
}

/** Gives a node a sound of its own. */
@component('AudioComp')
export class AudioComp extends BaseComponent {
  clip: AudioClip | null = null;
  /** With `Auto`: plays each time that its node is shown, not only the first time. */
  isLoop = false;
  type = AudioCompType.Sound;
  triggered = AudioTrigger.Click;
  /** A factor applied to the player's volume. */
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
