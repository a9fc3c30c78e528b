import { SysDefine } from '../../../base/SysDefine';
import { BindSys, getBindSysCtor } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Entity } from '../../../framework/ecs/Entity';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { TabBoxEntity } from '../../../ui/composite/TabBoxEntity';
import type { EquipCastOptBoxView } from './EquipCastOptBoxView';

const { EquipCastBookUp, EquipCastRefin } = SysDefine;

/** Two tabs that provide notes for the courses: merging notes, and turning equipment into notes. */
@BindSys(SysDefine.EquipCastOptBox, [EquipCastBookUp, EquipCastRefin])
@regClassNameSign('EquipCastOptBoxEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class EquipCastOptBoxEntity extends TabBoxEntity<EquipCastOptBoxView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastOptBox_prefab;
  childSysIds: number[] = [];

  override onInit(): void {
    this.view.pageTabSelector = (sysId) => this._pageTabSelector(sysId);
  }

  private _pageTabSelector(sysId: number): void {
    void GameMgr.inst.sendMsgToCreaterWithFrom(this, sysId, this.param);
  }

  async switchTabBySysId(sysId: number, param: unknown): Promise<Entity | null> {
    const tab = await this.switchTab(getBindSysCtor(sysId), param, this.view.tabNode);
    if (IS_ENTITY_NULL_OR_DESTROY(tab) || this.curTab !== tab) return tab;
    this.view.setPageTabSysIds(this.childSysIds, sysId);
    return tab;
  }
}
