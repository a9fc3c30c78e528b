import { type Button, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    WpResetUI: WpResetUI;
  }
}

@component('WpResetUI')
export class WpResetUI extends EntityView {
  resetBt!: Button;
  costsNode!: SceneNode;
  /** What the player gets back. */
  content!: AssetShowList;
  onResetClick?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.resetBt.node.on('click', () => this.onResetClick?.());
  }
}
