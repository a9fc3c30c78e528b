import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { EquipCastBooksTab } from './EquipCastBooksTab';

@BindSys(SysDefine.EquipCastWeapon)
@regClassNameSign('EquipCastWeaponEntity')
export class EquipCastWeaponEntity extends EquipCastBooksTab {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastWeapon_prefab;
}
