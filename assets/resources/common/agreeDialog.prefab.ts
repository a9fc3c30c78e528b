import { button, closeButton, dialog, label, labelOf, screen, sideBySide, veil } from '../../kit';
import { node } from '../../prefab';

/** Asks for the player's consent before the very first login. */
const lbTitle = label({ style: 'plaque', text: '欢迎' });
const rtContent = node({ at: [0, 50] }).with('RichText', {
  text: '<color=#4C5561>欢迎来到云海群英！开始游戏之前，请阅读并同意</color><color=#0F526D><on click="openAgree">《用户协议》</on></color><color=#4C5561>与</color><color=#0F526D><on click="openSecret">《隐私政策》</on></color><color=#4C5561>。我们会按照其中的约定保护您的个人信息。</color>',
  fontSize: 24,
  lineHeight: 40,
  maxWidth: 480,
});
rtContent.with('AgreeListener');
const btClose = closeButton();
const unBtAgree = button('blue', { width: 220 });
const btAgree = button('yellow', { width: 220 });

export default screen(
  veil(),
  dialog({ title: lbTitle, size: [560, 440], close: btClose }, [
    rtContent,
    sideBySide({ at: [0, -140], gap: 30 }, [unBtAgree, btAgree]),
  ]),
).with('AgreeDialogUI', {
  btAgree,
  unBtAgree,
  btClose,
  lbConfirm: labelOf(btAgree),
  lbCancle: labelOf(unBtAgree),
  lbTitle,
  rtContent,
});
