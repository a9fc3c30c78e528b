import { component, type Label, type RichText, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    BeastPropsUI: BeastPropsUI;
    BeastPropsRow: BeastPropsRow;
    BeastPropsGroup: BeastPropsGroup;
  }
}

/** A row with two properties side by side. */
@component('BeastPropsRow')
export class BeastPropsRow extends BaseComponent {
  bgSp!: SceneNode;
  attrLb1!: Label;
  attrValLb1!: Label;
  attrLb2!: Label;
  attrValLb2!: Label;
}

/** The properties that only some heroes get. */
@component('BeastPropsGroup')
export class BeastPropsGroup extends BaseComponent {
  title!: RichText;
  itemLy!: SceneNode;
}

@component('BeastPropsUI')
export class BeastPropsUI extends EntityView {
  attrLy!: SceneNode;
  extraLy!: SceneNode;
}
