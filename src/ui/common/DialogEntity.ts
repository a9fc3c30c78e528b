import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Dialog } from '../../framework/hub/DefineType';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import { BaseDialogEntity } from './BaseDialogEntity';
import type { DialogView } from './DialogView';

/** Tells or asks the player something. Several dialogs can be open at once. */
@BindSys(SysDefine.Dialog)
@regClassNameSign('DialogEntity')
export class DialogEntity extends BaseDialogEntity<DialogView, Dialog> {
  override prefabPath = PathDefine.dialog;
  override isUnique = false;

  protected override draw(param: Dialog): void {
    super.draw(param);
    this.view.setCloseShow(param.showClose ?? false);
  }

  protected override confirm({ confirmBtnCb }: Dialog): void {
    confirmBtnCb?.();
  }
}
