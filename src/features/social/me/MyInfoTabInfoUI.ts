import { type Button, component, type EditBox, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { ProgressExp } from '../../../ui/controls/ProgressExp';

declare global {
  interface Components {
    MyInfoTabInfoUI: MyInfoTabInfoUI;
  }
}

@component('MyInfoTabInfoUI')
export class MyInfoTabInfoUI extends EntityView {
  avatarComp!: UIAvatarComp;
  nameLb!: Label;
  uidLb!: Label;
  levelLb!: Label;
  v_lbl_vip!: Label;
  btnRename!: Button;
  btnCopy!: Button;
  btnExchange!: Button;
  expBar!: ProgressExp;
  /** The field for a gift code. */
  editor!: EditBox;
  exLb!: Label;
}
