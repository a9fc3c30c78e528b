import { ATYPE } from '../base/ATYPE';
import { SysDefine } from '../base/SysDefine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { GameModel } from '../models/GameModel';
import { BaseRedModel } from '../navigation/BaseRedModel';
import { Red } from '../navigation/Red';
import { ViewTreeMgr } from '../navigation/ViewTreeMgr';

/** The dots of the dice boards. */
@regClassNameSign('RedModelChickenRun')
export class RedModelChickenRun extends BaseRedModel {
  checkGiftRed(): void {
    const { MAct, MGift } = GameModel.inst;
    for (const { aid } of MAct.getActByAtype(ATYPE.ChickenRun)) {
      const isOn = MGift.getRed(MGift.getGiftEnterData(SysDefine.S83)[0]);
      const entry = { k: Red.keys['chickenRunEntry{0}'], values: [aid] };
      const gift = Red.keys['chickenRunGift{0}'];
      ViewTreeMgr.inst.redTree.updateFormatNodeCount(gift, [aid], 'redOpen', isOn, [entry]);
    }
  }
}
