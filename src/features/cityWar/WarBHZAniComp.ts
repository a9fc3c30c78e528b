import { component } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { WarAniComp } from './WarAniComp';

declare global {
  interface Components {
    WarBHZAniComp: WarBHZAniComp;
  }
}

/** The dome of light over a workshop that is protected from being taken. */
@component('WarBHZAniComp')
export class WarBHZAniComp extends WarAniComp {
  protected readonly prefab = PathDefine.uiHead.warGame.UI_LJGF_BHZ.anim_ui_ljgf_bhz_prefab;
}
