import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { drawInParts } from '../../framework/ecs/drawInParts';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { BeastIslandDiffLvView } from './BeastIslandDiffLvView';
import { BeastIslandHelper } from './BeastIslandHelper';

/** Shows the difficulty that the player has reached beside the next one. */
@BindSys(SysDefine.BeastIslandDiffLv)
@regClassNameSign('BeastIslandDiffLvEntity')
export class BeastIslandDiffLvEntity extends Entity<BeastIslandDiffLvView> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandDiffLv_prefab;
  private readonly draw = drawInParts(this);

  override onEnter(): void {
    const { view } = this;
    const current = BeastIslandHelper.safeGetLvCfg(GameModel.inst.MBeastIsland.ceng)?.difficulty ?? 0;
    const next = BeastIslandHelper.getNextDiffCfg(current);
    if (!next) Global.showTipId(Strings.s1000056);
    this.draw(
      () => view.setState(next ? 1 : 0),
      () => view.updateCur(current),
      () => next && view.updateNext(next.id),
    );
  }
}
