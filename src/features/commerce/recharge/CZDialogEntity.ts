import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Dialog } from '../../../framework/hub/DefineType';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { BaseDialogEntity } from '../../../ui/common/BaseDialogEntity';
import type { CZDialogView } from './CZDialogView';

/** Asks before something is bought with real money. */
@BindSys(SysDefine.CZDialog)
@regClassNameSign('CZDialogEntity')
export class CZDialogEntity extends BaseDialogEntity<CZDialogView, Dialog> {
  override prefabPath = PathDefine.uiCommon.cz.czDialog_prefab;

  protected override draw(param: Dialog): void {
    const title = TextLanguage.getText(Strings.s3110042) + TextLanguage.getText(Strings.s2200031);
    super.draw({ ...param, title });
  }

  protected override confirm(param: Dialog): void {
    param.confirmBtnCb?.();
  }
}
