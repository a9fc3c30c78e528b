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
  /** The progress to the next reward for points. */
  scoreBar!: ProgressEx;
  scoreLb!: Label;
  scoreDesc!: RichText;
  /** The next reward; it swings when it can be taken. */
  scoreEggSp!: Sprite;
  scoreSwing!: Swing;
  eggList!: List;
}
