import { type Button, Component, component, type Label, type SceneNode } from '../../engine';

declare global {
  interface Components {
    UIAgeTips: UIAgeTips;
  }
}

@component('UIAgeTips')
export class UIAgeTips extends Component {
  btnClose!: Button;
  tx!: Label;
  contentNode!: SceneNode;
}
