import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Newest } from '../../../framework/common/Newest';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { closesOn } from '../../../framework/ecs/closesOn';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIArenaPeakRecordMain } from './UIArenaPeakRecordMain';

/** The past fights in the peak arena or the merged arena; the latter only has the player's own. */
@BindSys(SysDefine.ArenaPeakRecordMainEntity)
@closesOn([MsgDefine.arenaPeakClose])
@regClassNameSign('ArenaPeakRecordMainEntity')
export class ArenaPeakRecordMainEntity extends Entity<UIArenaPeakRecordMain, number | undefined> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakRecordMain_prefab;
  private readonly records = new Newest(this);

  private get isMerged(): boolean {
    return this.param === SysDefine.S101;
  }

  override onInit(): void {
    const { view } = this;
    view.showTabs(!this.isMerged);
    view.selectView = (index) => void this.load(index);
  }

  override onEnter(): void {
    this.view.uiBtnTab.selectBtn(0);
  }

  private async load(index: number): Promise<void> {
    const { MArenaPeak, MArenaMerge } = GameModel.inst;
    const isNewest = this.records.begin();
    if (index === 1) {
      const { sMsg } = await GameMgr.inst.sendMsgToServer(PSC.TopArenaPushTopRecords);
      if (isNewest())
        this.view.updateRecordKingData(MArenaPeak.updateDuelRecords(sMsg?.topRecords ?? [], true));
    } else if (this.isMerged) {
      const { sMsg } = await GameMgr.inst.sendMsgToServer(PSC.CompArenaRecord);
      if (isNewest()) this.view.updateRecordPtData(MArenaMerge.updateDuelRecords(sMsg?.records ?? []));
    } else {
      const { sMsg } = await GameMgr.inst.sendMsgToServer(PSC.TopArenaPushRecords);
      if (isNewest()) this.view.updateRecordPtData(MArenaPeak.updateDuelRecords(sMsg?.records ?? []));
    }
  }
}
