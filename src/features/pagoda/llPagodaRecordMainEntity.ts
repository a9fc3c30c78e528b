import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { UIllPagodaRecordMain } from './UIllPagodaRecordMain';

/** The latest victories over a floor, with replays. */
@BindSys(SysDefine.llPagodaRecordMain)
@regClassNameSign('llPagodaRecordMainEntity')
export class llPagodaRecordMainEntity extends Entity<UIllPagodaRecordMain, number> {
  override prefabPath = PathDefine.uiHead.lingLongPagoda.llPagodaRecordMain_prefab;

  override onInit(): void {
    void GameMgr.inst.sendMsgToServer(PSC.TowerRec, { passId: this.param });
  }

  @BindId(PSC.TowerRec)
  protected async recvTowerRec({ code, sMsg }: Reply<PSC.TowerRec>): Promise<void> {
    if (code !== 0) return;
    const { records = [] } = sMsg ?? {};
    const intros = await GameModel.inst.MPInfo.loadPlayerIntros(records.map(({ playerId }) => playerId));
    if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
    this.view.updateData(
      records.map(({ playerId, ctime: time, baturl }) => ({
        playerId,
        time,
        baturl,
        head: intros.get(playerId),
      })),
    );
  }
}
