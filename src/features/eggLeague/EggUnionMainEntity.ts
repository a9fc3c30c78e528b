import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindId, BindSys, getBindSysCtor } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { opensDuringEvent } from '../activities/opensDuringEvent';
import { TabBoxEntity } from '../../ui/composite/TabBoxEntity';
import type { CloseEggUnion } from './EggUnionDefine';
import type { EggUnionMainView } from './EggUnionMainView';

/** The entry to a league: a player without a camp is assigned to one, all others go to their camp's boss. */
@BindSys(SysDefine.S88, [SysDefine.EggUnionSelCamp, SysDefine.EggUnionMainTab])
@BindSys(SysDefine.S110, [SysDefine.CrossEggUnionSelCamp, SysDefine.CrossEggUnionMainTab])
@opensDuringEvent((aid: number) => aid)
@regClassNameSign('EggUnionMainEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class EggUnionMainEntity extends TabBoxEntity<EggUnionMainView, number> {
  override prefabPath = PathDefine.uiHead.eggUnion.eggUnionMain_prefab;
  childSysIds?: number[];

  static override genDefaultParam(): number | undefined {
    return GameModel.inst.MEggUnion.getAllOpenAids()[0];
  }

  getDefaultSwitchSysId(): number {
    const { MEggUnion } = GameModel.inst;
    const isCross = MEggUnion.isCross(this.param);
    if (MEggUnion.isChooseCamp(this.param))
      return isCross ? SysDefine.CrossEggUnionMainTab : SysDefine.EggUnionMainTab;
    return isCross ? SysDefine.CrossEggUnionSelCamp : SysDefine.EggUnionSelCamp;
  }

  switchTabBySysId(sysId: number, param?: unknown): Promise<Entity | null> {
    return this.switchTab(getBindSysCtor(sysId), param, this.view.tabNode);
  }

  @BindId(MsgDefine.closeEggUnion)
  protected _onClose({ cMsg }: Message<null, CloseEggUnion>): void {
    if (cMsg.actClose) Global.showTipId(Strings.s3190010);
    if (cMsg.aid === this.param) this.dispose();
  }
}
