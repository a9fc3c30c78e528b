import type { DialogView } from '../../../../src/ui/common/DialogView';
import {
  AS_NEEDED,
  button,
  closeButton,
  COLUMN,
  dialog,
  label,
  labelOf,
  popup,
  sideBySide,
  states,
} from '../../../kit';
import { type AnyHandle, call, type Handle } from '../../../prefab';

/** The window of question dialogs, whose height depends on the text, with the fields of its view. */
export function question(...extras: AnyHandle[]) {
  const title = label({ style: 'plaque' });
  const content = label({ name: 'text', wrap: 460, anchor: [0.5, 0.5] });
  const cancel = button('blue', { name: 'cancel', width: 216 });
  const confirm = button('yellow', { name: 'confirm', width: 216 });
  const buttons = sideBySide({ gap: 28 }, [cancel, confirm]);
  buttons.set({ size: [0, 88] });
  const closeBtn = closeButton();
  const window = dialog({ title, size: [560, 320], close: closeBtn }, [content, ...extras, buttons]);
  window.with('LayoutEx', {
    type: COLUMN,
    resizeMode: AS_NEEDED,
    alignHorizontal: true,
    paddingTop: 76,
    paddingBottom: 44,
    // smaller gap with a check box, which has free space of its own
    spacingY: extras.length > 0 ? 16 : 34,
  });
  const root = popup(window);
  // several dialogs may be open at once: everything below is shown as one blurred picture
  root.get('EntitySettingComp').set({ isOcclusion: true, screenShot: true, screenShotBlur: true });
  const fields = {
    contentLb: content,
    titleLB: title,
    confirmBtn: confirm.node,
    confirmBtnLb: labelOf(confirm),
    cancelBtn: cancel.node,
    concelBtnLb: labelOf(cancel),
    stateView: buttons.with('StateView', states({ of: cancel.node, shown: [false, true] })),
    ecc: root.get('EmptyCloseComp'),
    closeBtn: closeBtn.node,
  };
  const bind = (view: Handle<DialogView>) => {
    confirm.set({ clickEvents: [call(view, 'clickConfirm')] });
    cancel.set({ clickEvents: [call(view, 'clickCancecl')] });
    return view;
  };
  return { root, fields, bind };
}
