import { component, Prefab, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { ChickenRunDivinCard } from './ChickenRunDivinCard';

declare global {
  interface Components {
    ChickenRunDivinView: ChickenRunDivinView;
  }
}

const CARDS = 3;

@component('ChickenRunDivinView')
export class ChickenRunDivinView extends EntityView {
  cardParent!: SceneNode;
  /** Called with the number of the card, "1" to "3". */
  onClickCard: (card: string) => void = () => {};

  deal(): void {
    const prefab = LoadMgr.inst.get(PathDefine.uiHead.chickenRun.chickenRunDivinCard_prefab, Prefab);
    for (let number = 1; number <= CARDS; number++) {
      const card = prefab?.instantiate();
      if (!card) return;
      this.cardParent.addChild(card);
      card.on('click', () => this.onClickCard(String(number)));
    }
  }

  openCard(aid: number, cards: readonly { id: number; index: number }[]): void {
    for (const { id, index } of cards)
      this.cardParent.children[index]?.getComponent(ChickenRunDivinCard)?.setDivinId(aid, id, true);
  }
}
