import { type Button, component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ArmyReqView: ArmyReqView;
  }
}

@component('ArmyReqView')
export class ArmyReqView extends EntityView {
  list!: List;
  /** Shown instead of an empty list. */
  nobody!: SceneNode;
  btnAllAgree!: Button;
  btnAllReject!: Button;

  clickAllAgree(): void {}
  clickAllReject(): void {}

  override onLoad(): void {
    this.btnAllAgree.node.on('click', () => this.clickAllAgree());
    this.btnAllReject.node.on('click', () => this.clickAllReject());
  }
}
