import {
  type Button,
  component,
  type EditBox,
  type Label,
  type List,
  type SceneNode,
  type Toggle,
  type ToggleGroup,
} from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    GmUI: GmUI;
  }
}

@component('GmUI')
export class GmUI extends EntityView {
  /** The categories, with their names. */
  toggle1!: ToggleGroup;
  label1!: Label;
  label2!: Label;
  label3!: Label;
  label4!: Label;
  editBox!: EditBox;
  /** Sends the question; shows the form; shows what was asked. */
  tjBtn1!: Button;
  fkBtn2!: Button;
  ffBtn3!: Button;
  scrollView!: List;
  kflabel1!: Label;
  kflabel2!: Label;
  kflabel3!: Label;
  kflabel4!: Label;
  kflabel5!: Label;
  kflabel6!: Label;
  kflabel7!: Label;
  /** "star1" to "star5", each with a lit star on it. */
  starNode!: SceneNode;

  /** 0: the form, 1: what was asked. */
  state!: StateView;
  form!: SceneNode;
  asked!: SceneNode;
  detail!: SceneNode;
  kefuItem!: SceneNode;
  /** Shown while nothing was asked. */
  nobody!: SceneNode;

  clickGroup: (chosen: Toggle) => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.toggle1.node.on('toggle', (chosen) => this.clickGroup(chosen));
  }
}
