import { Prefab } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AudioKey } from '../../ui/sound/AudioDefine';
import { BattleStyle } from '../engine/defs/DuelEnums';
import { ShareResult } from './ShareResult';

@regClassNameSign('ShareLost')
export class ShareLost extends ShareResult {
  override prefabPath = PathDefine.duelShareLost;
  protected readonly music = AudioKey.bgm_lose;
  protected readonly pveLook = [BattleStyle.defalut, BattleStyle.abyss];

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.duel.result.lost_way_prefab, Prefab);
  }

  protected get panelPath(): string {
    return PathDefine.uiHead.duel.result.common.lost_prefab;
  }
}
