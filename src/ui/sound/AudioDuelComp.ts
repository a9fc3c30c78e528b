import { IsInBattleByPve } from '../../battle/engine/defs/DuelDefine';
import { component } from '../../engine';
import { AudioComp, AudioCompType } from './AudioComp';
import { AudioMgr } from './AudioMgr';

declare global {
  interface Components {
    AudioDuelComp: AudioDuelComp;
  }
}

/** Like `AudioComp`, for battles: also plays music, and does not start a sound again while it still plays. */
@component('AudioDuelComp')
export class AudioDuelComp extends AudioComp {
  override playAgain(): void {
    const { clip, type, volume, isLoop } = this;
    if (type === AudioCompType.Sound) AudioMgr.playSound(clip, volume, IsInBattleByPve);
    else if (clip) AudioMgr.playMusic(clip, volume, isLoop);
  }
}
