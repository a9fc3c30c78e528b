import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { StartAutoWash } from './WeaponDefine';
import { weaponHelper } from './WeaponHelper';
import type { WpWashAttrListUI } from './WpWashAttrListUI';

/** All possible results of washing; can let the player choose those that end automatic washing. */
@BindSys(SysDefine.WeaponWashList)
@regClassNameSign('WpWashAttrListEntity')
export class WpWashAttrListEntity extends Entity<
  WpWashAttrListUI,
  readonly [wpId: number, start: StartAutoWash | null, isView: boolean]
> {
  override prefabPath = PathDefine.uiHead.weapon.wp_attr_list_prefab;
  private _wpId = 0;
  private _autoWashFun: StartAutoWash | null = null;
  private _isView = true;
  /** A column for each colour, the worst first; a row for each attribute. */
  private readonly _xSize = weaponHelper.wash_attr_num;
  private _ySize = 0;
  /** Wash codes by place in the table: all of them, and the chosen ones. */
  private readonly _attrsWaMap = new Map<number, number>();
  private readonly _autoWashMap = new Map<number, number>();

  override onInit(): void {
    const { view } = this;
    [this._wpId, this._autoWashFun, this._isView] = this.param;
    view.onCheckBoxClick = (x, y, isChecked) => this._onCheckAttrClick(x, y, isChecked);
    view.onTitleCheckBoxClick = (x, isChecked) => this._onCheckHeadClick(x, isChecked);
    view.onAutoWashClick = () => void this._onAutoWashClick();
    view.onState(this._isView);
    this._onRefreshList();
  }

  private _pos(x: number, y: number): number {
    return 100 * (x + 1) + y + 1;
  }

  private _onRefreshList(): void {
    const { view } = this;
    const groups = weaponHelper.data.getAllWashAttr(this._wpId) ?? [];
    this._ySize = groups.length;
    groups.forEach(({ attrs }, y) =>
      [...attrs.keys()].forEach((code, x) => this._attrsWaMap.set(this._pos(x, y), code)),
    );
    view.onRenderTitle(Array.from({ length: this._xSize }, (_, x) => weaponHelper.constant.title2Wash(x)));
    view.onRenderAttrs(groups);
    this._onCallSelect();
  }

  // ---------------------------------------------------------------- choosing

  private _onCheckAttrClick(x: number, y: number, isChecked: boolean): void {
    this._checkX(x, y, isChecked);
    this._checkTitleHead(x);
    this._onCallSelect();
  }

  private _onCheckHeadClick(x: number, isChecked: boolean): void {
    for (let y = 0; y < this._ySize; y++) this._checkX(x, y, isChecked);
    for (let at = x; at < this.endOf(x, isChecked); at++) this._checkTitleHead(at);
    this._onCallSelect();
  }

  /** End of the columns to change: choosing a colour also chooses the better ones. */
  private endOf(x: number, isChecked: boolean): number {
    return isChecked ? this._xSize : x + 1;
  }

  private _checkX(x: number, y: number, isChecked: boolean): void {
    for (let at = x; at < this.endOf(x, isChecked); at++) this._onRecord(at, y, isChecked);
  }

  private _onRecord(x: number, y: number, isChecked: boolean): void {
    const pos = this._pos(x, y);
    const code = this._attrsWaMap.get(pos);
    if (code === undefined) return;
    if (isChecked) this._autoWashMap.set(pos, code);
    else this._autoWashMap.delete(pos);
    this.view.checkAttr(x, y, isChecked);
  }

  /** Ticks a column's title while all its cells are chosen. */
  private _checkTitleHead(x: number): void {
    const rows = Array.from({ length: this._ySize }, (_, y) => this._pos(x, y));
    this.view.checkTitle(
      x,
      rows.every((pos) => this._autoWashMap.has(pos)),
    );
  }

  private _onCallSelect(): void {
    this.view.onRenderSelectLb(this._autoWashMap.size + TextLanguage.getText(Strings.s2260036));
  }

  /** Starts automatic washing; the list stays open if the player decides against it. */
  private async _onAutoWashClick(): Promise<void> {
    if (this._autoWashMap.size === 0) return Global.showTipId(Strings.s300062);
    if (!this._autoWashFun || (await this._autoWashFun(this._autoWashMap))) this.dispose();
  }
}
