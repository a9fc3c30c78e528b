import { type Button, Color, component, type Label } from '../../engine';
import type { Asset } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { convertCount } from '../../framework/common/shortNumbers';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { AssetHelp, genAssetInfo } from '../../items/AssetHelper';
import { millisecondsNow, secondsNow } from '../../models/serverClock';
import type { StateView } from '../../ui/display/StateView';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    UIWorshipButtons: UIWorshipButtons;
  }
}

const RED = Color.parse('#FF5F54');
/** Least milliseconds between two draws. */
const PAUSE = 1000;

/** The buttons for one draw and for ten draws, shared by several screens. */
@component('UIWorshipButtons')
export class UIWorshipButtons extends EntityTickView {
  btn1!: Button;
  btn2!: Button;
  resIcon1!: SpriteLoader;
  resIcon2!: SpriteLoader;
  resNum1!: Label;
  resNum2!: Label;
  btnText1!: Label;
  time!: Label;
  /** 0 for a free draw. */
  state!: StateView;

  protected _free = false;
  private _preTime1 = 0;
  private _preTime2 = 0;

  /** Seconds until `moment`, a server time in seconds. */
  protected left(moment: number): number {
    return moment - secondsNow();
  }

  protected showOne(cost: Asset, isEnough: boolean, isFree: boolean, name?: string): void {
    this._free = isFree;
    this.showCost(this.resIcon1, this.resNum1, cost, isEnough);
    this.btnText1.text = name ?? TextLanguage.getText(isFree ? Strings.s1010005 : Strings.s1010003);
    this.state.CurState = isFree ? 0 : 1;
    if (isFree) this.time.text = '';
  }

  protected showTen(cost: Asset, isEnough: boolean): void {
    this.showCost(this.resIcon2, this.resNum2, cost, isEnough);
  }

  private showCost(icon: SpriteLoader, label: Label, cost: Asset, isEnough: boolean): void {
    if (cost.length > 0) void icon.url(this, genAssetInfo(...cost).iconUrl);
    label.text = cost.length > 0 ? convertCount(AssetHelp.getAssetNum(cost)) : '';
    label.color = isEnough ? Color.WHITE : RED;
  }

  /** Shows the time until the free draw. When the draw is free, calls `redraw` once. */
  protected countDown(freeTime: number, redraw: () => void): void {
    const left = this.left(freeTime);
    if (left > 0)
      this.time.text = `${TextLanguage.getText(Strings.s2220017)} ${HelperManager.Time.secondToHMS(left)}`;
    else if (!this._free) redraw();
  }

  /** Whether enough time has passed since the last draw with this button. */
  protected mayDraw(times: number): boolean {
    const last = times === 1 ? this._preTime1 : this._preTime2;
    return millisecondsNow() - last > PAUSE;
  }

  protected rememberDraw(times: number): void {
    const now = millisecondsNow();
    if (times === 1) this._preTime1 = now;
    else this._preTime2 = now;
  }
}
