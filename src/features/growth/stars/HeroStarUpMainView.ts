import { type Button, component, type List, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../../heroes/widgets/HeroItemCountrySift';
import type { HeroItemTopInfo } from '../../heroes/widgets/HeroItemTopInfo';
import { AssetHelp } from '../../../items/AssetHelper';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroStarUpMainView: HeroStarUpMainView;
  }
}

type OnPit = (pit: SceneNode, index: number) => void;

/** Scale of the items in the list. */
const ROW_SCALE = 0.8;

@component('HeroStarUpMainView')
export class HeroStarUpMainView extends EntityView {
  skeletonNode!: SceneNode;
  topInfoNode!: HeroItemTopInfo;
  heroList!: List;
  countrySift!: HeroItemCountrySift;
  /** Parent of the target's place. */
  upPitLayout!: SceneNode;
  /** Parent of the places for material, all copies of the first one. */
  costPitLayout!: SceneNode;
  /** 0 an empty list, 1 a list without a target, 2 with one. */
  hasState!: StateView;
  /** 0 when several heroes can gain a star at once, else 1. */
  mulUpState!: StateView;
  starUpBtn!: Button;
  mulUpBtn!: Button;

  pitRenderer?: OnPit;
  pitSelector?: OnPit;

  override onLoad(): void {
    this.heroList.tmpGenFunc = () => AssetHelp.createListItem(ROW_SCALE);
  }

  /** Draws `count` places; the first belongs to the target. */
  updatePit(count: number): void {
    const draw =
      (first: number): OnPit =>
      (pit, i) => {
        pit.off('click');
        pit.on('click', () => this.pitSelector?.(pit, first + i));
        this.pitRenderer?.(pit, first + i);
      };
    recoverUseNode(this.upPitLayout, Math.min(count, 1), draw(0));
    recoverUseNode(this.costPitLayout, Math.max(count - 1, 0), draw(1), copyFirst(this.costPitLayout));
  }
}
