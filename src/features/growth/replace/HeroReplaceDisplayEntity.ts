import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { HeroReplaceDisplayView } from './HeroReplaceDisplayView';

/** Shows the heroes that were handed in. */
@BindSys(SysDefine.HeroReplaceDisplay)
@regClassNameSign('HeroReplaceDisplayEntity')
export class HeroReplaceDisplayEntity extends Entity<HeroReplaceDisplayView, { heroInfos: AssetInfo[] }> {
  override prefabPath = PathDefine.uiHead.heroReplace.heroReplaceDisplay_prefab;

  override onInit(): void {
    this.view.setHeros(this.param.heroInfos);
  }
}
