import { type Button, component, type Label } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { Switch } from '../launcher/Switch';
import { XControl } from './board/XControl';

declare global {
  interface Components {
    'xiaoXiao/UIXiaoBtnNode': UIXiaoBtnNode;
  }
}

/** The buttons above the board. `UIXiaoMainView` defines what they do. */
@component('xiaoXiao/UIXiaoBtnNode')
export class UIXiaoBtnNode extends BaseComponent {
  btnReset!: Button;
  btnError!: Button;
  btnAuto!: Button;
  btnTs!: Button;
  btnClose!: Button;
  btnAYou!: Button;
  btnAyouText!: Label;
  btnAuto2!: Button;

  override onLoad(): void {
    this.btnAuto.node.active = this.btnAYou.node.active = Switch.DEBUG;
    this.btnError.node.active = Switch.GM;
    this.btnAYou.node.on('click', this.switchSweep, this);
  }

  /** For developers: switches whether strong pieces go to battle when no moves are left. */
  private switchSweep(): void {
    XControl.demoAyou = !XControl.demoAyou;
    this.btnAyouText.text = XControl.demoAyou ? '阿右：关' : '阿右：开';
  }
}
