import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AudioKey } from '../../ui/sound/AudioDefine';
import { BattleResult, BattleStyle } from '../engine/defs/DuelEnums';
import { ShareResult } from './ShareResult';

/** Texts to show if there are no rewards, by battle type */
const TIPS: Readonly<Record<number, number>> = {
  [BattleStyle.war]: Strings.s2210042,
  [BattleStyle.pvpPagoda]: Strings.s60004,
};

@regClassNameSign('ShareWin')
export class ShareWin extends ShareResult {
  override prefabPath = PathDefine.duelShareWin;
  protected readonly music = AudioKey.bgm_win;
  protected readonly pveLook = [BattleStyle.defalut, BattleStyle.abyss, BattleStyle.witBattle];

  override onInit(): void {
    super.onInit();
    const { type, skip, isWin } = this.param;
    this.param.tip = TextLanguage.getText(TIPS[type] ?? 0);
    if (type === BattleStyle.pvpPagoda && skip && isWin === BattleResult.Win)
      Global.showTipId(Strings.s2000014);
  }

  protected get panelPath(): string {
    const { mline, common } = PathDefine.uiHead.duel.result;
    const isCampaign = this.param.type === BattleStyle.defalut && !this.param.isReplay;
    return isCampaign ? mline.win_prefab : common.win_prefab;
  }
}
