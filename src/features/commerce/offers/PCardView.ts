import { component, type Prefab, type SceneNode } from '../../../engine';
import { pCardType } from '../../../base/Define';
import { EntityView } from '../../../framework/ecs/EntityView';
import { PCardItem } from './PCardItem';

declare global {
  interface Components {
    PCardView: PCardView;
  }
}

@component('PCardView')
export class PCardView extends EntityView {
  pCard7Node!: SceneNode;
  pCard30Node!: SceneNode;
  cardPfb!: Prefab;

  /** Set in `onLoad`. */
  pCard7Comp: PCardItem | null = null;
  pCard30Comp: PCardItem | null = null;

  override onLoad(): void {
    super.onLoad();
    this.pCard7Comp = this.makeCard(this.pCard7Node, pCardType.Day7);
    this.pCard30Comp = this.makeCard(this.pCard30Node, pCardType.Day30);
  }

  private makeCard(holder: SceneNode, type: pCardType): PCardItem {
    const node = this.cardPfb.instantiate();
    holder.addChild(node);
    return node.getComponent(PCardItem)!.setPCardType(type);
  }
}
