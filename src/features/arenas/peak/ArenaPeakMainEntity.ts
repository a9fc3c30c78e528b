import { PSC } from '../../../base/PSC';
import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { ShopType } from '../../commerce/ShopDefine';
import { BindId, BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIArenaPeakMain } from './UIArenaPeakMain';

/** The main screen of the peak arena, during a season. */
@BindSys(SysDefine.S26)
@regClassNameSign('ArenaPeakMainEntity')
export class ArenaPeakMainEntity extends Entity<UIArenaPeakMain> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakMain_prefab;

  override onInit(): void {
    const { view } = this;
    const { MArenaPeak } = GameModel.inst;
    view.updateTime(MArenaPeak.getTimeData());
    view.btnBattle.node.on('click', () => {
      if (MArenaPeak.isEnableBattle()) Global.open(SysDefine.ArenaPeakSelectEmemyEntity);
    });
    view.btnEmbattle.node.on('click', () => Global.open(SysDefine.ArenaPeakEmbattleEnterEntity));
    view.btnBZ.node.on('click', () => {
      if (MArenaPeak.getOldChampion().length > 0) Global.open(SysDefine.ArenaPeakOldChampionEntity);
      else Global.showTip('往届霸主还没有产生');
    });
    view.btnBattleRecord.node.on('click', () =>
      Global.open(SysDefine.ArenaPeakRecordMainEntity, SysDefine.S26),
    );
    view.btnTask.node.on('click', () => Global.open(SysDefine.ArenaPeakTaskMainEntity, SysDefine.S26));
    view.btnShop.node.on('click', () => Global.open(SysDefine.S13, [ShopType.ArenaPeakShop]));
  }

  override onEnable(): void {
    GameModel.inst.MArenaPeak.showScoreChange();
  }

  override onEnter(): void {
    GameModel.inst.MArenaPeak.enterArenaPeakMain();
    this.updateData();
  }

  private updateData(): void {
    const { MArenaPeak } = GameModel.inst;
    this.view.updateData(MArenaPeak.getMyGradeInfo(), MArenaPeak.getTimeData());
  }

  @BindIdArray([PSC.TopArenaChallenge, PSC.TopArenaPushScore, PSC.TopArenaInfo])
  protected _onScore({ code }: Message): void {
    if (code !== 0) return;
    this.view.uiRank.updateRankData();
    this.updateData();
  }

  /** The season is over: opens its final ranking. */
  @BindId(MsgDefine.arenaPeakClose)
  protected _onSeasonEnd(): void {
    this.dispose();
    Global.open(SysDefine.ArenaMergeSeasonBalanceEntity, { rankTid: RankTid.R22 });
  }
}
