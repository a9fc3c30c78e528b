/*
 * Installs one handler for taps on all buttons, and puts the former one back when the game
 * restarts. The handler plays a sound, vibrates if the player's switch allows it, and logs the
 * node for the tutorial.
 */
import { Button, scenes } from '../../engine';
import { managers } from '../../framework/managers';
import { PathAutoGen } from '../../framework/PathAutoGen';
import { AudioType } from '../sound/AudioDefine';

const { ty_btn_mp3: CLICK } = PathAutoGen.assets.abdesigns.audio.sound;

export class ButtonEx {
  /** Makes every tap on a button sound, vibrate and reach the tutorial, until the game restarts. */
  static setClickDefaultSound(): void {
    Button.beforeTap = answerTap;
  }
}

const silent = Button.beforeTap;
scenes.onRestart(() => (Button.beforeTap = silent));

function answerTap({ node }: Button): void {
  // A button with its own `AudioComp` plays that clip instead of the common click.
  const own = node.getComponent('AudioComp');
  if (own) managers.AudioMgr.playSound(own.clip, undefined, false);
  else managers.AudioMgr.playEx(AudioType.sound, CLICK);
  if (managers.Switch.btnVibrateSw) managers.Agent.vibrateShort();
  managers.GuideBtnLog.log(node);
}
