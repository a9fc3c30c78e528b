import { closesWithEvent } from '../activities/closesWithEvent';
import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { ChickenRunSciDiceView } from './ChickenRunSciDiceView';

const SIDES = ['1', '2', '3', '4', '5', '6'];

/** Lets the player choose the number of steps. */
@BindSys(SysDefine.ChickenRunSciDice)
@closesWithEvent((aid: number) => aid)
@regClassNameSign('ChickenRunSciDiceEntity')
export class ChickenRunSciDiceEntity extends Entity<ChickenRunSciDiceView, number> {
  override prefabPath = PathDefine.uiHead.chickenRun.chickenRunSciDice_prefab;

  override onInit(): void {
    this.view.onClickPoint = (_button, side) => this.roll(side);
  }

  private roll(side: string): void {
    const { MChickenRun } = GameModel.inst;
    if (!SIDES.includes(side) || MChickenRun.isRolling || this.destroyed) return;
    void MChickenRun.sendUseDice(this.param, Number(side));
    this.dispose();
  }
}
