import { LOG } from '../../base/LOG';
import { getLineCells, showLogData } from './clearing';
import { getXHeroForPool } from './refill';
import { getXGrid } from './setup';
import type { XControl } from './XControl';
import { XControlToViewMsg } from './XDefine';

/* Edits of the developers' board tool. They change cells and pieces, not the columns that refills use. */

export function demoDelGridView(board: XControl, gridId: number): void {
  board.heroMap.delete(gridId);
  board.gridMap.delete(gridId);
  board.sendMsgToView(XControlToViewMsg.delGrid, gridId);
}

export function demoDelHeroView(board: XControl, gridId: number): void {
  board.heroMap.delete(gridId);
  board.sendMsgToView(XControlToViewMsg.delHero, gridId);
}

export function demoAddGridView(board: XControl, gridId: number, gridType: number): void {
  board.gridMap.set(gridId, getXGrid(board, gridId, gridType));
  board.sendMsgToView(XControlToViewMsg.addGrid, [gridId, gridType]);
}

export function demoAddHeroView(
  board: XControl,
  gridId: number,
  heroId: number,
  gridType: number,
  lv: number,
  otherAtrr: number[],
): void {
  const hero = getXHeroForPool(board);
  hero.InitData({ heroId, gridId, lv, toolAttr: otherAtrr, xskill: 0, params: null, braveTowerTag: false });
  board.heroMap.set(gridId, hero);
  board.sendMsgToView(XControlToViewMsg.addHero, { heroId, gridId, gridType, lv, otherAtrr });
}

export function demoCheckData(board: XControl): boolean {
  showLogData(board);
  const cells = getLineCells(board);
  board.sendMsgToView(XControlToViewMsg.selectHero, cells);
  LOG.L('三消：' + JSON.stringify(cells));
  return cells.length > 0;
}
