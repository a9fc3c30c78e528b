import { component, type Label, type SceneNode } from '../../engine';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { convertPower } from '../../framework/common/shortNumbers';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { AssetInfoToIcon, renderAsset } from '../../items/AssetHelper';
import type { Card } from './EmbattleParam';

declare global {
  interface Components {
    EmbattleSwitchItem: EmbattleSwitchItem;
  }
}

/** Most heroes shown of a team. */
const MOST = 4;

/** One of the player's teams, beside the enemy team that it will meet. */
@component('EmbattleSwitchItem')
export class EmbattleSwitchItem extends BaseComponent {
  selfName: Label | null = null;
  selfPower!: Label;
  /** Parent of `selfHeroLayout`, to which that returns after a drag. */
  selfHeros!: SceneNode;
  selfHeroLayout!: SceneNode;
  otherName: Label | null = null;
  otherPower!: Label;
  otherHeros!: SceneNode;
  otherHeroLayout!: SceneNode;

  updateSelf(team: readonly Card[], power: number): void {
    show(this.selfHeroLayout, team);
    this.selfPower.text = convertPower(power);
  }

  updateOther(team: readonly Card[], power: number): void {
    show(this.otherHeroLayout, team);
    this.otherPower.text = convertPower(power);
  }
}

function show(layout: SceneNode, team: readonly Card[]): void {
  const heroes = team.flatMap((card) => (card ? [AssetInfoToIcon(card)] : [])).slice(0, MOST);
  recoverUseNode(layout, heroes.length, (node, i) => renderAsset(node, heroes[i]), copyFirst(layout));
}
