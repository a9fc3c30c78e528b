import { IsInBattleByPve } from '../../battle/engine/defs/DuelDefine';
import { component } from '../../engine';
import { AudioComp, AudioCompType } from './AudioComp';
import { AudioMgr } from './AudioMgr';

declare global {
  interface Components {
    AudioDuelComp: AudioDuelComp;
  }
}

/** As `AudioComp`, for battles: it also plays music, and keeps a sound of many units from piling up. */
@component('AudioDuelComp')
export class AudioDuelComp extends AudioComp {
  override playAgain(): void {
    const { clip, type, volume, isLoop } = this;
    if (type === AudioCompType.Sound) AudioMgr.playSound(clip, volume, IsInBattleByPve);
    else if (clip) AudioMgr.playMusic(clip, volume, isLoop);
  }
}
