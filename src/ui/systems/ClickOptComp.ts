import { component, type SceneNode } from '../../engine';
import { BaseOptComp } from '../../framework/ecs/BaseOptComp';
import type { SysCId, SysId } from '../../base/SysDefine';
import type { ClickOptIds, OptItem } from './OptDefine';

declare global {
  interface Components {
    ClickOptComp: ClickOptComp;
  }
}

/** The parent of a screen that a click opens. */
export enum ClickOpenParent {
  /** The screen with the button. */
  Self = 0,
  Canvas = 1,
  World = 2,
}

export interface ClickOptItem extends OptItem {
  /** `closeSelf` if left out. */
  id?: ClickOptIds;
  /** For `openSysId`; `S1` if left out. */
  openSysId?: SysId;
  /** For `openSysCId`; `Login` if left out. */
  openSysCId?: SysCId;
  /** `Self` if left out. */
  openParent?: ClickOpenParent;
  /** For `openSysId` on another stage: the navigation to the new screen starts at this one. */
  isFromSelf?: boolean;
  /** For `Self`: the node below which the new screen is added; the root if left out. */
  viewParent?: SceneNode | null;
  /** For another stage: the layer; "ST_Default" if left out. */
  openStage?: string;
  /** Whether the new screen gets the result of this entity's method `genParamFuncName` as its parameter. */
  openParam?: boolean;
  genParamFuncName?: string;
  /** Whether the new screen opens only if this entity's method `openConditionFuncName` returns true. */
  openCondition?: boolean;
  openConditionFuncName?: string;
}

/** On the root of a screen's prefab: lists buttons that close the screen or open another one without any code. */
@component('ClickOptComp')
export class ClickOptComp extends BaseOptComp {
  optItems: ClickOptItem[] = [];
}
