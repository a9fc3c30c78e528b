import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { BaseModel } from '../../models/BaseModel';
import { BindSysOpen } from '../../models/CheckOpenModelSys';

/** The recommended teams whose reward the player has taken. */
@regClassNameSign('ModelHeroRecommend')
export class ModelHeroRecommend extends BaseModel {
  private _ids: readonly number[] = [];

  hasReward(id: number): boolean {
    return this._ids.includes(id);
  }

  @BindSysOpen(SysDefine.S108)
  protected sendInfo(): void {
    void GameMgr.inst.sendMsgToServer(PSC.HeroRecommendInfo);
  }

  sendReward(id: number): void {
    if (this.hasReward(id)) return Global.showTipId(Strings.s3100088);
    void GameMgr.inst.sendMsgToServer(PSC.HeroRecommendReward, { id });
  }

  @BindId(PSC.HeroRecommendInfo)
  protected _onInfo({ sMsg }: Reply<PSC.HeroRecommendInfo>): void {
    this._ids = sMsg?.ids ?? [];
  }

  @BindId(PSC.HeroRecommendReward)
  protected _onReward({ sMsg }: Reply<PSC.HeroRecommendReward>): void {
    if (!sMsg || this.hasReward(sMsg.id)) return;
    this._ids = [...this._ids, sMsg.id];
    Global.showRewardServeView(sMsg.adds);
  }
}
