import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { secondToMinuteStr } from '../../framework/common/timeTexts';
import { PathDefine } from '../../framework/loader/PathDefine';
import { BeastIslandHelper } from './BeastIslandHelper';
import type { BeastIslandLevelInfoView } from './BeastIslandLevelInfoView';

/** Lists what a search can find on a site, with the chances. */
@BindSys(SysDefine.BeastIslandLvInfo)
@regClassNameSign('BeastIslandLevelInfoEntity')
export class BeastIslandLevelInfoEntity extends Entity<BeastIslandLevelInfoView, number> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandLevelInfo_prefab;

  override onInit(): void {
    const site = BeastIslandHelper.getSearchCfg(this.param);
    if (!site) return;
    const { reward, rewardWeight } = site;
    const sum = rewardWeight.reduce((total, weight) => total + weight, 0);
    const interval = secondToMinuteStr(BeastIslandHelper.getSearchInterval());
    this.view.titleLb.text = TextLanguage.getText(site.name);
    this.view.intervalLb.text = TextLanguage.getText(Strings.s1000047, interval);
    this.view.updateFinds(reward.map((asset, at) => ({ asset, chance: (rewardWeight[at] ?? 0) / sum })));
  }
}
