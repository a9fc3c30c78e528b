import { ASSET } from '../../base/ASSET';
import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { genAssetInfo, renderAsset } from '../../items/AssetHelper';
import type { StateView } from '../../ui/display/StateView';
import { ArmyHelper } from './ArmyHelper';

declare global {
  interface Components {
    ArmyBossItem: ArmyBossItem;
  }
}

/** The same star value for all bosses, so that their pictures have the same background. */
const STAR = 50;

/** One floor of the guild's boss. */
@component('ArmyBossItem')
export class ArmyBossItem extends BaseComponent {
  /** 0 for the guild's current floor, 1 for a floor above it, 2 for one below it. */
  state!: StateView;
  defaultComp!: AssetDefaultComp;
  floorLb!: Label;

  updateView(floor: number, current: number): void {
    this.floorLb.text = TextLanguage.getText(Strings.s2260030, floor);
    this.state.CurState = floor === current ? 0 : floor > current ? 1 : 2;
    const hero = ArmyHelper.getBattleCfg(ArmyHelper.getBossCfgByFloor(floor)?.boss ?? 0)?.aq[0] ?? 0;
    renderAsset(this.defaultComp, genAssetInfo(ASSET.hero, hero, 1, STAR));
  }
}
