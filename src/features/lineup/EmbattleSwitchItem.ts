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

/** So many heroes of a team are shown. */
const MOST = 4;

/** A team of the player beside the one that it will meet. */
@component('EmbattleSwitchItem')
export class EmbattleSwitchItem extends BaseComponent {
  selfName: Label | null = null;
  selfPower!: Label;
  /** Where the player's heroes belong. */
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
