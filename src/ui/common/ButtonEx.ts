import { Button, scenes } from '../../engine';
import { managers } from '../../framework/managers';
import { PathAutoGen } from '../../framework/PathAutoGen';
import { AudioType } from '../sound/AudioDefine';

const { ty_btn_mp3: CLICK } = PathAutoGen.assets.abdesigns.audio.sound;

export class ButtonEx {
  /** From now on every tap on a button is heard, felt and noted for the tutorial. Ends at the next restart. */
  static setClickDefaultSound(): void {
    Button.beforeTap = answerTap;
  }
}

const silent = Button.beforeTap;
scenes.onRestart(() => (Button.beforeTap = silent));

function answerTap({ node }: Button): void {
  const own = node.getComponent('AudioComp');
  if (own) managers.AudioMgr.playSound(own.clip, undefined, false);
  else managers.AudioMgr.playEx(AudioType.sound, CLICK);
  if (managers.Switch.btnVibrateSw) managers.Agent.vibrateShort();
  managers.GuideBtnLog.log(node);
}
