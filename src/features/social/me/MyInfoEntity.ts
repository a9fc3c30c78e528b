import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Entity } from '../../../framework/ecs/Entity';
import { regInterfaceSign } from '../../../framework/ecs/interfaceSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { TabBoxEntity } from '../../../ui/composite/TabBoxEntity';
import { MyInfoTabInfoEntity } from './MyInfoTabInfoEntity';
import { MyInfoTabSettingEntity } from './MyInfoTabSettingEntity';
import type { MyInfoUI } from './MyInfoUI';

/** The player's own page, with tabs for his data and for the settings. */
@BindSys(SysDefine.MyInfo, [SysDefine.MyInfoTabInfo, SysDefine.MyInfoTabSetting])
@regClassNameSign('MyInfoEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class MyInfoEntity extends TabBoxEntity<MyInfoUI> {
  override prefabPath = PathDefine.uiHead.playerInfo.self.myInfo_prefab;
  childSysIds?: number[];

  override onInit(): void {
    const { view } = this;
    view.mark(view.btnInfo);
    view.btnInfo.node.on('click', () => void this.switchTabBySysId(SysDefine.MyInfoTabInfo));
    view.btnSetting.node.on('click', () => void this.switchTabBySysId(SysDefine.MyInfoTabSetting));
  }

  switchTabBySysId(sysId: number): Promise<Entity | null> {
    const { view } = this;
    const isSetting = sysId === SysDefine.MyInfoTabSetting;
    view.mark(isSetting ? view.btnSetting : view.btnInfo);
    return this.switchTab<Entity>(
      isSetting ? MyInfoTabSettingEntity : MyInfoTabInfoEntity,
      null,
      view.container,
    );
  }
}
