import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { BeastIslandBuffView } from './BeastIslandBuffView';
import { BeastIslandHelper } from './BeastIslandHelper';

/** Lists the buffs of both sides on the floor that the player has reached. */
@BindSys(SysDefine.BeastIslandBuff)
@regClassNameSign('BeastIslandBuffEntity')
export class BeastIslandBuffEntity extends Entity<BeastIslandBuffView> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandBuff_prefab;

  override onEnter(): void {
    const floor = BeastIslandHelper.safeGetLvCfg(GameModel.inst.MBeastIsland.ceng);
    const ids = [...(floor?.buff_our ?? []), ...(floor?.buff ?? [])];
    this.view.updateBuffs(ids.flatMap((id) => BeastIslandHelper.getBuffCfg(id) ?? []));
  }
}
