import { component, type Label, type List, type RichText, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { ProgressEx } from '../../ui/controls/ProgressEx';
import type { Swing } from '../../ui/motion/Swing';

declare global {
  interface Components {
    MLineEggMianUI: MLineEggMianUI;
  }
}

@component('MLineEggMianUI', { single: true })
export class MLineEggMianUI extends EntityView {
  /** Towards the next reward of the points. */
  scoreBar!: ProgressEx;
  scoreLb!: Label;
  scoreDesc!: RichText;
  /** That reward; it rocks when it can be taken. */
  scoreEggSp!: Sprite;
  scoreSwing!: Swing;
  eggList!: List;
}
