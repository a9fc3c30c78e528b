import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DrawnEntity } from '../../ui/common/DrawnEntity';
import type { ArmyDonateBoxInfoView } from './ArmyDonateBoxInfoView';

/** Shows the contents of a closed box. Any feature may open this screen with a list of assets. */
@BindSys(SysDefine.ArmyDonateBoxInfo)
@regClassNameSign('ArmyDonateBoxInfoEntity')
export class ArmyDonateBoxInfoEntity extends DrawnEntity<ArmyDonateBoxInfoView, readonly Asset[]> {
  override prefabPath = PathDefine.uiHead.army.armyDonateBoxInfo_prefab;

  protected override draw(rewards: readonly Asset[]): void {
    this.view.updateReward(rewards);
  }
}
