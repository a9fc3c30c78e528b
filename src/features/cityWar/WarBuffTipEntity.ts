import { SysDefine } from '../../base/SysDefine';
import type { Point } from '../../engine';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { WarBuffTipUI } from './WarBuffTipUI';
import type { WarBuff } from './WarHelper';

/** Explains one of the effects that all workshops have. */
@BindSys(SysDefine.WarBuffTip)
@regClassNameSign('WarBuffTipEntity')
export class WarBuffTipEntity extends Entity<WarBuffTipUI, { pos: Point; buff: WarBuff }> {
  override prefabPath = PathDefine.uiHead.warGame.buffTip_prefab;

  override onEnable(): void {
    const { view, param } = this;
    const { pos, buff } = param;
    const root = view.node.find('root')!;
    // The upper left corner of the tip lies on the tapped icon.
    root.worldPosition = { x: pos.x + root.width / 2, y: pos.y - root.height / 2 };
    const name = TextLanguage.getText(buff.nameId);
    view.nameLabel.text = name;
    view.iconDesc.text = name;
    view.descLabel.text = TextLanguage.getText(buff.descId);
    void view.imgIcon.url(this, format(PathDefine.warBuffIcon, buff.icon));
  }
}
