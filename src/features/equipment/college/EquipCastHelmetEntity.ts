import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { EquipCastBooksTab } from './EquipCastBooksTab';

@BindSys(SysDefine.EquipCastHelmet)
@regClassNameSign('EquipCastHelmetEntity')
export class EquipCastHelmetEntity extends EquipCastBooksTab {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastHelmet_prefab;
}
