import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import type { Asset } from '../base/tables';
import { Label } from '../engine';
import { formats } from '../framework/common/format';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { Utils } from '../framework/common/Utils';
import { BindId } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../framework/ecs/isGone';
import { getAttrDesc, getAttrDescNum } from '../framework/helpers/Attribute';
import type { Dialog } from '../framework/hub/DefineType';
import { GameMgr, type Reply } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import { setCostNodeByStandarAsset } from '../items/CostItemComp';
import { GameModel } from '../models/GameModel';
import { LOG } from '../base/LOG';
import { keepLocks, locksOf } from './washLocks';
import type { WashAttribute } from './WeaponDefine';
import { weaponHelper } from './WeaponHelper';
import { WeaponTab } from './WeaponTab';
import { WeaponAttr } from './widgets/WeaponAttr';
import './WpWashUI';
import type { WpWashUI } from './WpWashUI';

/** Milliseconds from one washing to the next. */
const PAUSE = 100;

const textOf = (id: number): string => TextLanguage.getText(id);

/** Washes a weapon: chance gives it other attributes, but for those that the player has locked. */
@regClassNameSign('WpWashEntity')
@regInterfaceSign('IS_IBind')
export class WpWashEntity extends WeaponTab<WpWashUI> {
  override prefabPath = PathDefine.uiHead.weapon.wp_wash_prefab;
  private _lockIdx: number[] = [];
  private _waAttrList: WashAttribute[] = [];
  private _cost: Asset[] = [];
  /** The codes that washing goes on for by itself; nothing while it rests. */
  private _wanted: ReadonlySet<number> | null = null;

  override onInit(): void {
    const { view } = this;
    for (const row of view.wpWashAttrs.children)
      row.getComponent(WeaponAttr)!.onToggle = (slot, isLocked) => this.#lock(slot, isLocked);
    view.viewBt.node.on('click', () => {
      if (!this._wanted) this.#openList(null);
    });
    view.washBt.node.on('click', () => {
      if (!this._wanted) void this.#afterWarning(() => this.#wash());
    });
    view.autoWashBt.node.on('click', () => this.#tapAuto());
  }

  override onDisable(): void {
    this.#rest();
  }

  override canArrow(): boolean {
    return this._wanted === null;
  }

  protected override showWeapon(): void {
    this.#rest();
    this.showIcon(this.view.wpIconUI);
    this.#showAttributes();
    this._lockIdx = locksOf(this._wpId, this._waAttrList.length);
    this.#showCost();
    this.#rows.forEach((row, i) => row.onRenderSuo(this._lockIdx.includes(i + 1)));
  }

  get #rows(): WeaponAttr[] {
    return this.view.wpWashAttrs.children.map((row) => row.getComponent(WeaponAttr)!);
  }

  #showAttributes(): void {
    this._waAttrList = GameModel.inst.MWeapon.getWashAttrByEid(this._wpId) ?? [];
    const slots = weaponHelper.data.getWashAttr(this._waAttrList);
    this.#rows.forEach((row, i) => {
      const slot = slots[i];
      row.node.active = slot !== undefined;
      if (slot) row.onRender(slot);
    });
  }

  #showCost(): void {
    this._cost = GameModel.inst.MWeapon.getWashCost(this._lockIdx.length);
    setCostNodeByStandarAsset(this.view.costsNode, this._cost, true, true);
  }

  /** False refuses it: one place always stays free. */
  #lock(slot: number, isLocked: boolean): boolean {
    if (this._wanted) return false;
    if (isLocked && this._lockIdx.length + 1 >= this._waAttrList.length) {
      Global.showTipId(Strings.s300058);
      return false;
    }
    const others = this._lockIdx.filter((one) => one !== slot);
    this._lockIdx = isLocked ? [...others, slot] : others;
    this.#showCost();
    return true;
  }

  // ---------------------------------------------------------------- washing

  /** Asks first when the best there is would be lost. Whether the action ran. */
  #afterWarning(action: () => void): Promise<boolean> {
    const isBest = ({ color }: WashAttribute, i: number) =>
      color === weaponHelper.attr_quality_max && !this._lockIdx.includes(i + 1);
    const best = this._waAttrList.find(isBest);
    if (this._waAttrList.length > 0 && !best) action();
    if (!best) return Promise.resolve(this._waAttrList.length > 0);
    const { id, value } = best;
    const name = `${getAttrDesc(id, SysDefine.S29)}+${getAttrDescNum(id, value)}`;
    const wpId = this._wpId;
    return new Promise((resolve) => {
      const question: Dialog = {
        isDoubleBtn: true,
        content: formats(textOf(Strings.s300061), name),
        confirmBtnCb: () => {
          // The screen may have closed or gone on behind the question.
          const isThere = !IS_ENTITY_NULL_OR_DESTROY(this) && this._wpId === wpId;
          if (isThere) action();
          resolve(isThere);
        },
        onCloseCb: () => resolve(false),
      };
      void GameMgr.inst.sendMsgToCreater(SysDefine.Dialog, question);
    });
  }

  #wash(): void {
    keepLocks(this._wpId, this._lockIdx);
    this.#request();
  }

  #request(): void {
    if (weaponHelper.data.toAccessTip(this._cost)) this.#rest();
    else void GameModel.inst.MWeapon.sendWash(this._wpId, this._lockIdx);
  }

  // ---------------------------------------------------------------- by itself

  #tapAuto(): void {
    if (GameModel.inst.MVip.getAutoWeaponRate() === 0) Global.showTipId(Strings.s3110043);
    else if (this._wanted) this.#rest();
    else this.#openList((wanted) => this.#start(wanted));
  }

  #openList(start: ((wanted: ReadonlySet<number>) => Promise<boolean>) | null): void {
    void GameMgr.inst.sendMsgToCreater(SysDefine.WeaponWashList, [this._wpId, start, start === null]);
  }

  #start(wanted: ReadonlySet<number>): Promise<boolean> {
    return this.#afterWarning(() => {
      this._wanted = wanted;
      this.#showAuto();
      this.#wash();
    });
  }

  #rest(): void {
    this._wanted = null;
    this.#showAuto();
  }

  #showAuto(): void {
    const caption = this.view.autoWashBt.node.find('Label')!.getComponent(Label)!;
    caption.text = textOf(this._wanted ? Strings.s300052 : Strings.s300026);
  }

  @BindId(PSC.weaponWash)
  protected async _onRecv({ code, sMsg }: Reply<PSC.weaponWash>): Promise<void> {
    if (code !== 0) return this.#rest();
    this.#showAttributes();
    this.#showCost();
    const wanted = this._wanted;
    if (!wanted) return;
    const fresh = (sMsg?.weapon?.wa ?? []).filter((_, i) => !this._lockIdx.includes(i + 1));
    const found = fresh.find((wash) => wanted.has(wash));
    if (found !== undefined) {
      LOG.L(`catch:${found}`);
      return this.#rest();
    }
    await Utils.waitMoment(PAUSE);
    // He may have stopped it, and begun again.
    if (this._wanted === wanted && !IS_ENTITY_NULL_OR_DESTROY(this)) this.#request();
  }
}
