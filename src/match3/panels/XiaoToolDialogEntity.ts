import { type Button, component, type RichText, type Toggle } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { LocalSave } from '../../framework/common/LocalSave';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { EntityView } from '../../framework/ecs/EntityView';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';

declare global {
  interface Components {
    'xiaoXiao/UIXiaoToolDialog': UIXiaoToolDialog;
  }
}

/** Storage key: start of the day for which the player switched this window off. */
export const DIALOG_DAY = 'xiaoToolDialog';
const STEPS_ARE_OVER = Strings.s60010;

@component('xiaoXiao/UIXiaoToolDialog')
export class UIXiaoToolDialog extends EntityView {
  words!: RichText;
  toggle!: Toggle;
  btn!: Button;
}

/** Says that no moves are left. When the player confirms, the strong pieces go to battle. */
@BindSys(SysDefine.XiaoToolDialogEntity)
@regClassNameSign('XiaoToolDialogEntity')
export class XiaoToolDialogEntity extends Entity<UIXiaoToolDialog, (() => void) | null | undefined> {
  override prefabPath = PathDefine.xiaoPath.toolTipsDialog_prefab;
  override isUnique = false;

  override onInit(): void {
    const { words, toggle, btn } = this.view;
    words.text = TextLanguage.getText(STEPS_ARE_OVER);
    toggle.checked = false;
    btn.node.on('click', this.confirm, this);
  }

  private confirm(): void {
    if (this.destroyed) return;
    if (this.view.toggle.checked) LocalSave.set(DIALOG_DAY, String(GameModel.inst.MGlobal.zeroTime ?? 0));
    this.param?.();
    this.dispose();
  }
}
