import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import type { Reply } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { ChickenRunDivinView } from './ChickenRunDivinView';

/** Seconds until the other two cards are turned, and again until all cards disappear. */
const STEP = 1;
export const REVEAL = 2 * STEP;

/** Three face-down cards. The picked one affects the chicken's next roll; the player has to pick one. */
@BindSys(SysDefine.ChickenRunDivin)
@regClassNameSign('ChickenRunDivinEntity')
export class ChickenRunDivinEntity extends Entity<ChickenRunDivinView, number> {
  override prefabPath = PathDefine.uiHead.chickenRun.chickenRunDivin_prefab;
  private _isSelected = false;
  private others: { id: number; index: number }[] | null = null;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.chickenRun.chickenRunDivinCard_prefab, Prefab);
  }

  override onInit(): void {
    this.view.deal();
    this.view.onClickCard = (card) => void this.onClickCard(card);
    Tick.schedule(this, this.endWithEvent, 1);
  }

  private get isOver(): boolean {
    return !GameModel.inst.MChickenRun.getInfo(this.param);
  }

  private readonly endWithEvent = (): void => {
    if (this.isOver) this.dispose();
  };

  private async onClickCard(card: number): Promise<void> {
    if (this._isSelected) return;
    this._isSelected = true;
    const { code } = await GameModel.inst.MChickenRun.sendSelectBuff(this.param, card);
    if (code !== 0) this._isSelected = false;
  }

  @BindId(PSC.ActChickenRunSelectBuff)
  protected _onSelect({ code, sMsg }: Reply<PSC.ActChickenRunSelectBuff>): void {
    if (code !== 0 || !sMsg?.buffs?.length || sMsg.aid !== this.param) return;
    const cards = sMsg.buffs.map((id, index) => ({ id, index }));
    const picked = sMsg.buff - 1;
    this.view.openCard(this.param, cards.slice(picked, picked + 1));
    this.others = cards.filter(({ index }) => index !== picked);
    Tick.schedule(this, this.goOn, STEP, 1, STEP);
  }

  private readonly goOn = (): void => {
    if (!this.others || this.isOver) return this.dispose();
    this.view.openCard(this.param, this.others);
    this.others = null;
  };
}
