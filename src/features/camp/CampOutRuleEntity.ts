import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAry } from '../../items/AssetHelper';
import { Camp } from './CampHelper';
import type { CampOutRuleUI } from './CampOutRuleUI';

const text = TextLanguage.getText;

/** Lists the possible output of a trial. */
@BindSys(SysDefine.CampOutRule)
@regClassNameSign('CampOutRuleEntity')
export class CampOutRuleEntity extends Entity<CampOutRuleUI, number> {
  override prefabPath = PathDefine.uiHead.camp.camp_out_rule_prefab;

  override onInit(): void {
    const { view, param } = this;
    const row = Camp.getCampRawById(param);
    if (!row) return;
    view.liMainOut.setListNum(genAssetInfoAry(row.reward));
    view.liOtherOut.setListNum(genAssetInfoAry(row.asstReward));
    view.lbName.text = text(row.name);
    view.lbMainDec.text = text(Strings.s3080030, row.time[0]);
    view.lbOtherDec.text = text(Strings.s3080031, row.time[1]);
  }
}
