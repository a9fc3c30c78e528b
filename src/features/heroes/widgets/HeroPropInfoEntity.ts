import { PKey } from '../../../base/PKey';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { HeroPropInfoItem, type PropEntry } from './HeroPropInfoItem';
import type { HeroPropInfoUI } from './HeroPropInfoUI';

/** All properties of a hero. */
@BindSys(SysDefine.HeroPropInfo)
@regClassNameSign('HeroPropInfoEntity')
export class HeroPropInfoEntity extends Entity<HeroPropInfoUI, { prop: readonly number[] }> {
  override prefabPath = PathDefine.heroHead.heroPropInfo_prefab;

  override onInit(): void {
    const { view, param } = this;
    const entries = view.pKeys.flatMap((key): PropEntry[] => {
      const value = param.prop[key];
      // Players only know one property of life: the highest life is shown by that name.
      return typeof value === 'number' ? [{ key: key === PKey.maxHp ? PKey.hp : key, value }] : [];
    });
    view.closeView = () => this.dispose();
    view.list.renderEvent = (row, i) =>
      void row
        .getComponent(HeroPropInfoItem)!
        .updateBg(i)
        .updateItem1(entries[2 * i])
        .updateItem2(entries[2 * i + 1]);
    view.list.numItems = Math.ceil(entries.length / 2);
  }
}
