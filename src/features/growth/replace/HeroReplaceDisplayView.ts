import { component, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';

declare global {
  interface Components {
    HeroReplaceDisplayView: HeroReplaceDisplayView;
  }
}

@component('HeroReplaceDisplayView')
export class HeroReplaceDisplayView extends EntityView {
  /** Parent of the heroes' items, all copies of the first one. */
  layout!: SceneNode;

  setHeros(infos: readonly AssetInfo[]): void {
    const draw = (item: SceneNode, i: number): void => renderAsset(item, infos[i]);
    recoverUseNode(this.layout, infos.length, draw, copyFirst(this.layout));
  }
}
