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
  /** The categories of questions, with their labels. */
  toggle1!: ToggleGroup;
  label1!: Label;
  label2!: Label;
  label3!: Label;
  label4!: Label;
  editBox!: EditBox;
  /** These buttons send the question, open the form, and open the list of questions. */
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

  /** 0 for the form, 1 for the list of questions. */
  state!: StateView;
  form!: SceneNode;
  asked!: SceneNode;
  detail!: SceneNode;
  kefuItem!: SceneNode;
  /** Shown when the player has not asked anything. */
  nobody!: SceneNode;

  clickGroup: (chosen: Toggle) => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.toggle1.node.on('toggle', (chosen) => this.clickGroup(chosen));
  }
}
