import { type AudioClip, Button, type ComponentName, scenes } from '../../engine';
import { managers } from '../managers';
import { PathAutoGen } from '../PathAutoGen';
import { SOUND } from './neighbours';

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
  const own = node.getComponent('AudioComp' as ComponentName) as { clip: AudioClip } | null;
  if (own) managers.AudioMgr.playSound(own.clip, undefined, false);
  else managers.AudioMgr.playEx(SOUND, CLICK);
  if (managers.Switch.btnVibrateSw) managers.Agent.vibrateShort();
  managers.GuideBtnLog.log(node);
}
