import { TeamType } from '../../../base/Define';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { closesOn } from '../../../framework/ecs/closesOn';
import { Entity } from '../../../framework/ecs/Entity';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { MainMode } from '../../lineup/EmbattleDefine';
import type { UIArenaPeakEmbattleEnter } from './UIArenaPeakEmbattleEnter';

/** Lets the player choose whether to edit the attacking or the defending teams. */
@BindSys(SysDefine.ArenaPeakEmbattleEnterEntity)
@closesOn([MsgDefine.arenaPeakClose])
@regClassNameSign('ArenaPeakEmbattleEnterEntity')
export class ArenaPeakEmbattleEnterEntity extends Entity<UIArenaPeakEmbattleEnter> {
  override prefabPath = PathDefine.uiHead.arenaPeak.arenaPeakEmbattleEnter_prefab;

  override onInit(): void {
    const { btnAttack, btnDefend } = this.view;
    const open = (ttype: TeamType) => (): void => {
      const param = { mode: MainMode.ArenaPeak, sysId: SysDefine.S26, ttype };
      Global.open(SysDefine.EmbattleMain, param);
    };
    btnAttack.node.on('click', open(TeamType.Atk));
    btnDefend.node.on('click', open(TeamType.Def));
  }
}
