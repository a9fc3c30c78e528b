import type { Label, List, SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../../heroes/widgets/HeroItemCountrySift';
import type { StateView } from '../../../ui/display/StateView';

/** Fields that all tabs for giving heroes back share. */
export class GiveBackTabUI extends EntityView {
  list!: List;
  /** 0 while no hero can be listed, else 1. */
  listState!: StateView;
  countrySift!: HeroItemCountrySift;
  /** Items that the player gets back. */
  rewardList!: List;
  /** Heading of `rewardList`; while that is empty `noReward` stands in its place. */
  rewardTitle!: SceneNode;
  noReward!: SceneNode;
  /** Number of heroes in the list, and of all the player's heroes. */
  curLb!: Label;
  maxLb!: Label;
}
