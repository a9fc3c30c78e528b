import { type Button, component, type Label, type SceneNode, type ScrollView } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { StateView } from '../ui/display/StateView';

declare global {
  interface Components {
    WpWashAttrListUI: WpWashAttrListUI;
  }
}

@component('WpWashAttrListUI')
export class WpWashAttrListUI extends EntityView {
  autoWashBt!: Button;
  /** How many are chosen. */
  selectLb!: Label;
  /** Holds the titles of the columns: each has "lo" with the label "lb" and the toggle "check". */
  loTitle!: SceneNode;
  /** The first row is the pattern of all, each a `WeaponAttr2`. */
  attrList!: ScrollView;
  /** 1: nothing can be chosen. */
  stView!: StateView;
}
