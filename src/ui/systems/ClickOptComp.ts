import { component, type SceneNode } from '../../engine';
import { BaseOptComp } from '../../framework/ecs/BaseOptComp';
import type { SysCId, SysId } from '../../base/SysDefine';
import type { ClickOptIds, OptItem } from './OptDefine';

declare global {
  interface Components {
    ClickOptComp: ClickOptComp;
  }
}

/** Where a screen that a click opens goes. */
export enum ClickOpenParent {
  /** Into this screen. */
  Self = 0,
  Canvas = 1,
  World = 2,
}

export interface ClickOptItem extends OptItem {
  /** Closes the screen unless given. */
  id?: ClickOptIds;
  /** For `ClickOptIds.openSysId`; `S1` unless given. */
  openSysId?: SysId;
  /** For `ClickOptIds.openSysCId`; `Login` unless given. */
  openSysCId?: SysCId;
  /** `Self` unless given. */
  openParent?: ClickOpenParent;
  /** On another stage, with `openSysId`: the way to the screen starts at this one. */
  isFromSelf?: boolean;
  /** Inside this screen: the node under which the other hangs; the root unless given. */
  viewParent?: SceneNode | null;
  /** On another stage: the layer; "ST_Default" unless given. */
  openStage?: string;
  /** The opened screen gets what the method `genParamFuncName` of this screen's entity gives. */
  openParam?: boolean;
  genParamFuncName?: string;
  /** It opens only when the method `openConditionFuncName` says so. */
  openCondition?: boolean;
  openConditionFuncName?: string;
}

/** Stands on the root of a screen's prefab: what its buttons do without code. */
@component('ClickOptComp')
export class ClickOptComp extends BaseOptComp {
  optItems: ClickOptItem[] = [];
}
