import { component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { UIHeroStonePanel } from '../../stones/wear/UIHeroStonePanel';
import type { UIHeroStoneSuitInfo } from '../../stones/widgets/UIHeroStoneSuitInfo';
import type { SkillClickListComp } from '../widgets/SkillClickListComp';

declare global {
  interface Components {
    PlayerHeroInfoUI: PlayerHeroInfoUI;
  }
}

@component('PlayerHeroInfoUI')
export class PlayerHeroInfoUI extends EntityView {
  /** Each with a `StateView` and an item "assetItem". */
  slotWuqi!: SceneNode;
  slotYifu!: SceneNode;
  slotHushou!: SceneNode;
  slotXiezi!: SceneNode;
  /** The weapon slot, with a `StateView` and a background. */
  nodeArtifact!: SceneNode;
  weaponAsset!: AssetDefaultComp;
  skillClickList!: SkillClickListComp;
  powerLb!: Label;
  atkValLb!: Label;
  defValLb!: Label;
  hpValLb!: Label;
  herosList!: List;
  stonePosPanel: UIHeroStonePanel | null = null;
  stoneSuitComp: UIHeroStoneSuitInfo | null = null;

  /** In the order of `EquipType`. */
  get slots(): readonly SceneNode[] {
    return [this.slotHushou, this.slotWuqi, this.slotXiezi, this.slotYifu];
  }
}
