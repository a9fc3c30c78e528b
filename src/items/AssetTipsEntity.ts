import { ASSET } from '../base/ASSET';
import { Ref } from '../base/Ref';
import { SysDefine } from '../base/SysDefine';
import { RefDataMgr } from '../config/RefDataMgr';
import { touches } from '../engine';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import type { AssetTipsComp } from './AssetTipsComp';
import { StoneRanT } from './builders';

/** Explains an item. */
@BindSys(SysDefine.AssetTips)
@regClassNameSign('AssetTipsEntity')
export class AssetTipsEntity extends Entity<AssetTipsComp, AssetInfo | readonly number[]> {
  override prefabPath = PathDefine.assetItemTip;

  override onEnter(): void {
    const { param, view } = this;
    const info = isArray(param) ? genAssetInfo(...param) : param;
    view.updateDec(info.dec || suitOf(info));
    view.updateAssetNodeByResInfo(info);
    const finger = touches.last && SceneMgr.inst.activeEnv?.uiCam?.screenToWorld(touches.last);
    if (finger) view.pointAt(finger);
  }
}

/** Stones have no description of their own, so this returns the effects of two and of four stones of the set. */
function suitOf({ proId, subId }: AssetInfo): string {
  const suit = proId === ASSET.stone ? RefDataMgr.inst.getRefDic(Ref.Stone)?.get(subId)?.suitId : undefined;
  return suit ? `【2】${StoneRanT.getSuit2Dec(suit)}\n【4】${StoneRanT.getSuit4Dec(suit)}` : '';
}

const isArray = (param: AssetInfo | readonly number[]): param is readonly number[] => Array.isArray(param);
