import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { HeroStoneSuitTipUI } from './HeroStoneSuitTipUI';

/** The tip of a random stone, of which only the set and the star are known. */
@BindSys(SysDefine.StoneRanInfoTips)
@regClassNameSign('HeroStoneSuitTipEntity')
export class HeroStoneSuitTipEntity extends Entity<never, AssetInfo> {
  override prefabPath = PathDefine.uiHead.stone.stoneSuitTips_prefab;

  override onInit(): void {
    this.node.getComponent(HeroStoneSuitTipUI)!.onRender(this.param);
  }
}
