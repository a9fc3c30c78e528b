import { BeastForType } from '../../base/Define';
import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { attrsOf, showAttrs } from './BeastAttrRow';
import type { BeastEquipLvUpSuccesUI } from './BeastEquipLvUpSuccesUI';
import { Slot } from './BeastSlotComp';

interface Param {
  equipId: number;
  preLv: number;
  nextLv: number;
}

@BindSys(SysDefine.BeastEqLvUpSucces)
@regClassNameSign('BeastEquipLvUpSuccesEntity')
export class BeastEquipLvUpSuccesEntity extends Entity<BeastEquipLvUpSuccesUI, Param> {
  override prefabPath = PathDefine.uiHead.beastsLoft.beastEquipLvUpSucces_prefab;

  override onInit(): void {
    const { view } = this;
    const { equipId, preLv, nextLv } = this.param;
    const { MBeasts } = GameModel.inst;
    for (const [item, lv] of [[view.preEquipItem, preLv] as const, [view.nextEquipItem, nextLv] as const]) {
      item.show(equipId, lv);
      item.state.CurState = Slot.Worn;
    }
    view.preLvLb.text = `LV.${preLv}`;
    view.nextLvLb.text = `LV.${nextLv}`;
    const [star, starPos] = [MBeasts.getBeastEqStarBySubId(equipId), MBeasts.getEquipStarUpProgress(equipId)];
    const rate = MBeasts.getBeastEqRateBySubId(equipId);
    const at = (lv: number) => MBeasts.getEquipProp(equipId, lv, star, starPos, rate)[BeastForType.All];
    showAttrs(view.attrLy, attrsOf(at(preLv)), at(nextLv));
  }
}
