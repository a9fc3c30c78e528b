import { component } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { WarAniComp } from './WarAniComp';

declare global {
  interface Components {
    WarRefreshAniComp: WarRefreshAniComp;
  }
}

/** Light that rises where a workshop comes into view. */
@component('WarRefreshAniComp')
export class WarRefreshAniComp extends WarAniComp {
  protected readonly prefab = PathDefine.uiHead.warGame.UI_LJGF_SX.anim_ui_ljgf_sx_prefab;
}
