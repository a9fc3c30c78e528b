import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    GuideSysOpenView: GuideSysOpenView;
  }
}

@component('GuideSysOpenView')
export class GuideSysOpenView extends EntityView {
  titleLb!: Label;
  iconLoader!: SpriteLoader;
  sysLb!: Label;
  explainLb!: Label;
  /** Called by the button. */
  clickGoto: () => void = () => {};
}
