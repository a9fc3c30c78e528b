import { SysDefine } from '../base/SysDefine';
import { touches } from '../engine';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import type { AssetTipsComp } from './AssetTipsComp';

/** Explains an item. */
@BindSys(SysDefine.AssetTips)
@regClassNameSign('AssetTipsEntity')
export class AssetTipsEntity extends Entity<AssetTipsComp, AssetInfo | readonly number[]> {
  override prefabPath = PathDefine.assetItemTip;

  override onEnter(): void {
    const { param, view } = this;
    const info = isArray(param) ? genAssetInfo(...param) : param;
    view.updateDec(info.dec);
    view.updateDecEx(info.decEx);
    view.updateAssetNodeByResInfo(info);
    const finger = touches.last && SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(touches.last);
    if (finger) view.pointAt(finger);
  }
}

const isArray = (param: AssetInfo | readonly number[]): param is readonly number[] => Array.isArray(param);
