import { component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';

declare global {
  interface Components {
    UIOrientSelectSuccess: UIOrientSelectSuccess;
  }
}

@component('UIOrientSelectSuccess')
export class UIOrientSelectSuccess extends EntityView {
  before!: AssetDefaultComp;
  after!: AssetDefaultComp;
}
