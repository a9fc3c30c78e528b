import { button, closeButton, dialog, label, labelOf, screen, sideBySide, veil } from '../../kit';

/** The message box for the time before the game is loaded. */
const title = label({ style: 'plaque' });
const content = label({ name: 'text', at: [0, 40], wrap: 460, anchor: [0.5, 0.5] });
const cancel = button('blue', { name: 'cancel', width: 220 });
const confirm = button('yellow', { name: 'confirm', width: 220 });
const close = closeButton();

export default screen(
  veil(),
  dialog({ title, size: [560, 400], close }, [
    content,
    sideBySide({ at: [0, -120], gap: 30 }, [cancel, confirm]),
  ]),
).with('DialogComp', {
  contentLb: content,
  titleLB: title,
  confirmBtn: confirm,
  cancelBtn: cancel,
  closeBtn: close,
  confirmBtnLb: labelOf(confirm),
  concelBtnLb: labelOf(cancel),
});
