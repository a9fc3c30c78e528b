import { component, type Label, type List, type SceneNode } from '../../engine';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { HeroItemCountrySift } from './widgets/HeroItemCountrySift';

declare global {
  interface Components {
    HeroMainUI: HeroMainUI;
  }
}

type OnItem = (node: SceneNode, index: number) => void;

/** More places of a team than this need a smaller layout. */
export const PITS_IN_A_ROW = 4;

@component('HeroMainUI')
export class HeroMainUI extends EntityView {
  /** 0 for a team of one row, 1 for a larger one. */
  embattleState!: StateView;
  /** Holds the places of the team; further ones are copies of the first. */
  teamNode!: SceneNode;
  list!: List;
  /** Says that nobody stands beside the team. */
  nothing!: SceneNode;
  countrySift!: HeroItemCountrySift;
  hasLb!: Label;
  maxLb!: Label;

  onListItemRenderer?: OnItem;
  onListItemClick?: OnItem;
  onTeamRenderer?: OnItem;
  onTeamSelector?: OnItem;
  onAddPlaceClick?: () => void;
  onClickLib?: () => void;

  override onLoad(): void {
    this.list.renderEvent = (node, i) => this.onListItemRenderer?.(node, i);
    this.list.selectedEvent = (node, i) => node && this.onListItemClick?.(node, i);
  }

  showTeam(count: number): void {
    const draw: OnItem = (pit, i) => {
      // Copies are named alike: the tutorial has to find the first.
      pit.name = `pit${i}`;
      pit.off('click');
      pit.on('click', () => this.onTeamSelector?.(pit, i));
      this.onTeamRenderer?.(pit, i);
    };
    recoverUseNode(this.teamNode, count, draw, copyFirst(this.teamNode));
  }

  // Called by the buttons in the prefab

  clickAddPlace(): void {
    this.onAddPlaceClick?.();
  }

  clickLib(): void {
    this.onClickLib?.();
  }
}
