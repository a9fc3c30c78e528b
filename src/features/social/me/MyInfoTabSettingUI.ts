import { type Button, component, type Label, type SceneNode, type Slider } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    MyInfoTabSettingUI: MyInfoTabSettingUI;
  }
}

@component('MyInfoTabSettingUI')
export class MyInfoTabSettingUI extends EntityView {
  sliderMusic!: Slider;
  sliderSound!: Slider;
  /** These four buttons open customer service, user agreement, privacy policy and the choice of server. */
  kfBtn!: Button;
  btnYhxy!: Button;
  btnYszc!: Button;
  btnXzqf!: Button;
  btnClear!: Button;
  btnHighFrame!: Button;
  verLb!: Label;
  vibrateSw!: SceneNode;

  setVibrateShow(on: boolean): void {
    this.vibrateSw.active = on;
    const label = this.node.find('Self/Label5');
    if (label) label.active = on;
  }
}
