import { SysDefine } from '../../base/SysDefine';
import { format, formats } from '../../framework/common/format';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys, getBindSysCtor } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import { GameMgr } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { TabBoxEntity } from '../../ui/composite/TabBoxEntity';
import type { UIPageTabItem1 } from '../../ui/controls/UIPageTabItem1';
import './EquipCastOptBoxView';
import type { EquipCastOptBoxView } from './EquipCastOptBoxView';

const { EquipCastBookUp, EquipCastRefin } = SysDefine;

/** What serves the courses: notes are made better, equipment is refined into notes. */
@BindSys(SysDefine.EquipCastOptBox, [EquipCastBookUp, EquipCastRefin])
@regClassNameSign('EquipCastOptBoxEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class EquipCastOptBoxEntity extends TabBoxEntity<EquipCastOptBoxView> {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastOptBox_prefab;
  childSysIds: number[] = [];
  private sysId = 0;

  override onInit(): void {
    const { pageTab } = this.view;
    pageTab.itemBtnRender = (tab, i) => this.#drawTab(tab, this.childSysIds[i]!);
    pageTab.itemBtnSelector = (_tab, i) => {
      void GameMgr.inst.sendMsgToCreaterWithFrom(this, this.childSysIds[i]!, this.param);
      return false;
    };
  }

  async switchTabBySysId(sysId: number, param: unknown): Promise<Entity | null> {
    const tab = await this.switchTab(getBindSysCtor(sysId), param, this.view.tabNode);
    if (IS_ENTITY_NULL_OR_DESTROY(tab) || IS_ENTITY_NULL_OR_DESTROY(this)) return tab;
    this.sysId = sysId;
    this.view.pageTab.updateBtnNum(this.childSysIds.length);
    return tab;
  }

  #drawTab(tab: UIPageTabItem1, sysId: number): void {
    const isCurrent = sysId === this.sysId;
    const icon = sysId === EquipCastBookUp ? 'icon_bjhc_%s' : 'icon_zblh_%s';
    tab.selected = isCurrent;
    tab.setIcon(format(PathDefine.sysIconUrl, formats(icon, isCurrent ? 1 : 2)));
    tab.setName(sysId === EquipCastBookUp ? '笔记合成' : TextLanguage.getText(Strings.s2450008));
  }
}
