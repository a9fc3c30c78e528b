import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfo, renderAsset } from '../../items/AssetHelper';
import type { UIOrientSelectSuccess } from './UIOrientSelectSuccess';

/** Confirms a changed prize: shows the old and the new item. */
@BindSys(SysDefine.OrientSelectSuccessEntity)
@regClassNameSign('OrientSelectSuccessEntity')
export class OrientSelectSuccessEntity extends Entity<UIOrientSelectSuccess, [before: Asset, after: Asset]> {
  override prefabPath = PathDefine.uiHead.bless.orient.orientSelectSuccess_prefab;

  override onEnter(): void {
    const [before, after] = this.param;
    renderAsset(this.view.before, before.length > 0 ? genAssetInfo(...before) : null);
    renderAsset(this.view.after, after.length > 0 ? genAssetInfo(...after) : null);
  }
}
