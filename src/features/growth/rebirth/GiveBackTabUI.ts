import type { Label, List, SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../../heroes/widgets/HeroItemCountrySift';
import type { StateView } from '../../../ui/display/StateView';

/** What all tabs show that give heroes back. */
export class GiveBackTabUI extends EntityView {
  list!: List;
  /** 0 while no hero can be listed, else 1. */
  listState!: StateView;
  countrySift!: HeroItemCountrySift;
  /** What comes back. */
  rewardList!: List;
  /** Stands above it; without a chosen hero other words stand there. */
  rewardTitle!: SceneNode;
  noReward!: SceneNode;
  /** How many heroes are listed, and how many the player has. */
  curLb!: Label;
  maxLb!: Label;
}
