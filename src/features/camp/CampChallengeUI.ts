import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    CampChallengeUI: CampChallengeUI;
  }
}

@component('CampChallengeUI')
export class CampChallengeUI extends EntityView {
  lbName!: Label;
  loSkill!: SceneNode;
  loRewarad!: SceneNode;
  skBoss!: SkeletonComponent;
  btChallenge!: Button;
  /** Called by the line-up button of the prefab. */
  onClickEmbattle: () => void = () => {};
}
