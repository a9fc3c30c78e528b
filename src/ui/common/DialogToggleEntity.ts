import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Dialog } from '../../framework/hub/DefineType';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import { BaseDialogEntity } from './BaseDialogEntity';
import type { DialogViewToggle } from './DialogViewToggle';

interface DialogToggle extends Omit<Dialog, 'confirmBtnCb' | 'showClose'> {
  /** The text beside the check box. */
  toggleContent?: string;
  confirmBtnCb?: (isChecked: boolean) => void;
}

/** A dialog with a check box, such as "not again today". */
@BindSys(SysDefine.DialogToggle)
@regClassNameSign('DialogToggleEntity')
export class DialogToggleEntity extends BaseDialogEntity<DialogViewToggle, DialogToggle> {
  override prefabPath = PathDefine.dialogToggle;

  protected override draw(param: DialogToggle): void {
    super.draw(param);
    this.view.setToggleLabel(param.toggleContent ?? '');
    // The view may still have the check mark of an earlier question.
    this.view.ToggleBtn.checked = false;
  }

  protected override confirm({ confirmBtnCb }: DialogToggle): void {
    confirmBtnCb?.(this.view.ToggleBtn.checked);
  }
}
