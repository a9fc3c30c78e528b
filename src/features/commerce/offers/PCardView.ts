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

  private card7?: PCardItem;
  private card30?: PCardItem;

  /** The cards are made when first used: `onLoad` comes too late for a page that loads while another screen covers it. */
  get pCard7Comp(): PCardItem {
    return (this.card7 ??= this.makeCard(this.pCard7Node, pCardType.Day7));
  }

  get pCard30Comp(): PCardItem {
    return (this.card30 ??= this.makeCard(this.pCard30Node, pCardType.Day30));
  }

  private makeCard(holder: SceneNode, type: pCardType): PCardItem {
    const node = this.cardPfb.instantiate();
    holder.addChild(node);
    return node.getComponent(PCardItem)!.setPCardType(type);
  }
}
