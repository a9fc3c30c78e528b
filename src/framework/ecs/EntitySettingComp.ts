import { type Color, component } from '../../engine';
import { BaseComponent } from './BaseComponent';
import { EntityAnimType } from './EntityAnimType';
import { type DynamicTexSize, EntitySetting, type UnloadDelayLevel } from './EntitySetting';

declare global {
  interface Components {
    EntitySettingComp: EntitySettingComp;
  }
}

/** Stands on the root of a screen's prefab and says how the framework treats the screen. */
@component('EntitySettingComp')
export class EntitySettingComp extends BaseComponent {
  /** The screen's pictures may be packed into one texture while the game runs. */
  dynamicAtlas = true;
  /** The screen's pictures are packed apart from those of its parent. */
  rejectParentDynamic = false;
  _customDynamicSize = false;
  dynamicSize?: DynamicTexSize;

  /** Touches do not reach the screens below. */
  blockInputEvt = true;

  /** A dark sheet lies behind the screen. */
  maskOpen = false;
  _useDefaultMaskColor = true;
  maskColor?: Color;

  /** Whether the screen hides everything below it. */
  isOcclusion = true;
  /** The background is a picture of what lies below. For occluding screens that leave some of it visible. */
  screenShot = false;
  /** Blurs that picture. */
  screenShotBlur = false;

  animTypeOpen = EntityAnimType.empty;
  animTypeClose = EntityAnimType.empty;

  _customUnloadDelay = false;
  /** How long the resources stay after closing; 5 seconds unless given. */
  unloadDelayLevel?: UnloadDelayLevel;

  get customDynamicSize(): boolean {
    return this._customDynamicSize;
  }

  set customDynamicSize(on: boolean) {
    this._customDynamicSize = on;
    this.dynamicSize = on ? EntitySetting.default_dynamic_tex_size : undefined;
  }

  get useDefaultMaskColor(): boolean {
    return this._useDefaultMaskColor;
  }

  set useDefaultMaskColor(on: boolean) {
    this._useDefaultMaskColor = on;
    this.maskColor = on ? undefined : EntitySetting.defaultMaskColor;
  }

  get customUnloadDelay(): boolean {
    return this._customUnloadDelay;
  }

  set customUnloadDelay(on: boolean) {
    this._customUnloadDelay = on;
    this.unloadDelayLevel = on ? EntitySetting.defaultUnloadDelay : undefined;
  }
}
