import { type SceneNode, Sprite } from '../../engine';
import { WindowMgr } from '../../launcher/view/WindowMgr';
import { StateView } from '../../ui/display/StateView';
import type { BattleDocument } from '../BattleDocument';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import {
  isPvpByType,
  setChoiceSpeedUpIndex,
  setDuelTimeScale,
  setPvpChoiceSpeedUpIndex,
} from '../engine/defs/DuelDefine';
import { BattleMode, type BattleStyle } from '../engine/defs/DuelEnums';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';
import { isSpeedOpen, saveSpeeds } from '../speeds';

/** The battle for which the panel was opened */
interface Opening {
  battleType: BattleStyle;
  _curPass: number;
  close: () => void;
}

/** A panel with one button for each battle speed. A choice applies at once, and the server stores it. */
export abstract class SpeedUpView extends DuelBaseNode {
  protected opening!: Opening;
  /** The numbers on the buttons, by the index of the speed */
  private readonly _SpeedLabelList = [1, 2, 3, 4, 8];

  /** `key` is the key of the node pool, `count` the number of speeds. */
  protected constructor(
    prefab: string,
    private readonly key: string,
    private readonly count: number,
  ) {
    super(prefab);
    // The buttons are placed relative to the edges of the screen.
    this.setSize(WindowMgr.viewPortWidth, WindowMgr.viewPortHeight);
    for (let i = 0; i < count; i++) this.button(i)?.on('click', () => this.clickSpeedButton(i));
    this._prefabNode?.find('zd_btn_speedUp')?.on('click', () => this.clickBackspeedUp());
  }

  protected button(index: number): SceneNode | null {
    return this._prefabNode?.find(`zd_btn_speedUp_x${this._SpeedLabelList[index]}`) ?? null;
  }

  protected open(
    parent: SceneNode,
    { battleType }: BattleDocument,
    passedId: number,
    close: () => void,
    isNewSpeed: boolean,
  ): this {
    this.opening = { battleType, _curPass: passedId, close };
    parent.addChild(this);
    this.updateIsLock();
    const mark = this._prefabNode?.find('anim');
    if (mark) mark.active = isNewSpeed;
    const look = this._prefabNode?.getComponent(StateView);
    if (look && isNewSpeed) look.CurState = this.lastIndex;
    this.updateSpeedUp();
    return this;
  }

  /** The fastest speed that the player has been told about */
  protected abstract get lastIndex(): number;
  protected abstract showLock(index: number, isOpen: boolean): void;
  /** Shows the current speed. */
  protected abstract updateSpeedUp(): void;

  protected setPicture(name: string, path: string): void {
    void this._prefabNode?.find(name)?.getComponent(Sprite)?.url(this, path);
  }

  isSpeedUp(index: number, showTip: boolean): boolean {
    return isSpeedOpen(this.opening.battleType, this.opening._curPass, index, showTip);
  }

  updateIsLock(): void {
    for (let i = 0; i < this.count; i++) this.showLock(i, this.isSpeedUp(i, false));
  }

  clickSpeedButton(index: number): void {
    if (!this.isSpeedUp(index, true)) return;
    const row = DuelDataMgr.getDuelOtherRef();
    const isPvp = isPvpByType(this.opening.battleType) === BattleMode.pvp;
    if (isPvp) setPvpChoiceSpeedUpIndex(index);
    else setChoiceSpeedUpIndex(index);
    setDuelTimeScale((isPvp ? row?.pvpSpeedUp : row?.pveSpeedUp)?.[index] ?? 1);
    saveSpeeds();
    this.clickBackspeedUp();
  }

  clickBackspeedUp(): void {
    this.opening.close();
    this.removeView();
  }

  removeView(): void {
    if (this.parent) DuelNodePool.add_obj_to_pool(this.key, this);
  }
}
