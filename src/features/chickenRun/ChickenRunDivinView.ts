import { component, Prefab, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { ChickenRunDivinCard } from './ChickenRunDivinCard';
import { CARDS_DEALT } from './rules/race';

declare global {
  interface Components {
    ChickenRunDivinView: ChickenRunDivinView;
  }
}

@component('ChickenRunDivinView')
export class ChickenRunDivinView extends EntityView {
  cardParent!: SceneNode;
  /** Called with the number of the card, from 1. */
  onClickCard: (card: number) => void = () => {};

  deal(): void {
    const prefab = LoadMgr.inst.get(PathDefine.uiHead.chickenRun.chickenRunDivinCard_prefab, Prefab);
    for (let number = 1; number <= CARDS_DEALT; number++) {
      const card = prefab?.instantiate();
      if (!card) return;
      this.cardParent.addChild(card);
      card.on('click', () => this.onClickCard(number));
    }
  }

  openCard(aid: number, cards: readonly { id: number; index: number }[]): void {
    for (const { id, index } of cards)
      this.cardParent.children[index]?.getComponent(ChickenRunDivinCard)?.setDivinId(aid, id, true);
  }
}
