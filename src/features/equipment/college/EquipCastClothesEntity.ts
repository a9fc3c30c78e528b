import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { EquipCastBooksTab } from './EquipCastBooksTab';

@BindSys(SysDefine.EquipCastClothes)
@regClassNameSign('EquipCastClothesEntity')
export class EquipCastClothesEntity extends EquipCastBooksTab {
  override prefabPath = PathDefine.uiHead.equipCast.equipCastClothes_prefab;
}
