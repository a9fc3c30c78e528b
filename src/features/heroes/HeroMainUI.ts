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

/** A team with more places than this needs two rows. */
export const PITS_IN_A_ROW = 4;

@component('HeroMainUI')
export class HeroMainUI extends EntityView {
  /** 0 for a team in one row, 1 for two rows. */
  embattleState!: StateView;
  /** Holds the places of the team; further ones are copies of the first. */
  teamNode!: SceneNode;
  list!: List;
  /** Says that there are no heroes outside the team. */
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
      // Copies would share the name of the first place, which the tutorial has to find.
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
