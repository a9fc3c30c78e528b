import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { SkipEmbattleDuel } from '../lineup/SkipEmbattleDuel';

declare global {
  interface Components {
    SentryEventUI: SentryEventUI;
  }
}

@component('SentryEventUI')
export class SentryEventUI extends EntityView {
  rewardContent!: SceneNode;
  enemyCard!: AssetDefaultComp;
  titleLb!: Label;
  powerLb!: Label;
  btnGo!: Button;
  skip!: SkipEmbattleDuel;
  onClickEmbattle: () => void = () => {};

  /** Called by the button in the prefab. */
  clickEmbattle(): void {
    this.onClickEmbattle();
  }
}
