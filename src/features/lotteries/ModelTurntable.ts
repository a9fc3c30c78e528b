import { ConfigEnum } from '../../base/ConfigEnum';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { PassId } from '../../base/tables';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import { wheelGroup } from './rules/wheelGroup';

/** The state of the daily wheel. */
@regClassNameSign('ModelTurntable')
export class ModelTurntable extends BaseModel {
  private used = 0;
  /** The pass of the campaign that decides which prizes the wheel holds. */
  mlineId: PassId = 0;

  @BindSysOpen(SysDefine.S52)
  sendInfo(): void {
    if (SystemOpen.checkSysOpen(SysDefine.S52)) void GameMgr.inst.sendMsgToServer(PSC.WheelInfo);
  }

  getMaxNum(): number {
    return PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.Turntable)?.[1] ?? 0;
  }

  getUseNum(): number {
    return this.used;
  }

  getHasNum(): number {
    return this.getMaxNum() - this.used;
  }

  enableUse(): boolean {
    return this.used < this.getMaxNum();
  }

  isFree(): boolean {
    return this.used === 0;
  }

  @BindId(PSC.WheelInfo)
  protected _onInfo({ sMsg }: Reply<PSC.WheelInfo>): void {
    if (!sMsg) return;
    const wheel = RefDataMgr.inst.getRefData(Ref.Wheel) ?? [];
    this.mlineId = wheelGroup(
      wheel.map(({ pass }) => pass),
      sMsg.mlineId,
    );
    this.use(sMsg.cnt);
  }

  @BindId(PSC.getWheelAward)
  protected _onAward({ sMsg }: Reply<PSC.getWheelAward>): void {
    if (sMsg) this.use(sMsg.cnt);
  }

  private use(count: number): void {
    this.used = count;
    light(Red.keys['system{0}'], this.enableUse(), [SysDefine.S52]);
  }
}
