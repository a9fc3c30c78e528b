import { Prefab } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AudioKey } from '../../ui/sound/AudioDefine';
import { BattleStyle } from '../engine/defs/DuelEnums';
import { ShareLostComp } from './ShareLostComp';
import { ShareResult } from './ShareResult';

@regClassNameSign('ShareLost')
export class ShareLost extends ShareResult {
  override prefabPath = PathDefine.duelShareLost;
  protected readonly music = AudioKey.bgm_lose;
  protected readonly pveLook = [BattleStyle.defalut, BattleStyle.abyss];

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.duel.result.lost_way_prefab, Prefab);
  }

  override onEnter(): void {
    super.onEnter();
    const { atkBaseFightNum: own, defBaseFightNum: other } = this.param.param.result ?? {};
    if (own && other && this.pveLook.includes(this.param.type))
      this.node.getComponent(ShareLostComp)!.showSides(own, other);
  }

  protected get panelPath(): string {
    return PathDefine.uiHead.duel.result.common.lost_prefab;
  }
}
