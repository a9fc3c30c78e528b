import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { GameModel } from '../../models/GameModel';
import { STONE_KIND } from '../XiaoHeroEntity';
import { XiaoLookToolTipsEntity } from '../panels/XiaoLookToolTipsEntity';
import type { XiaoMainEntity } from '../XiaoMainEntity';

/*
 * The tip over the first organ of a kind that the player has not read about: at most one on a board.
 */

const GUIDED_ORGANS = 201;

/** Points at the first kind that the player has not read about. */
export function initToolTips(screen: XiaoMainEntity): void {
  const { heroMap, viewData, param } = screen;
  const isGuided =
    viewData.openHardLint && param?.duelType === BattleStyle.defalut && viewData.duelData === GUIDED_ORGANS;
  if (isGuided) return;
  for (const [gridId, piece] of heroMap) {
    if (piece.gridType < 0 || (piece.isHero() && piece.gridType === 0)) continue;
    const kind = piece.gridType > 0 ? STONE_KIND : piece.heroId;
    if (GameModel.inst.MRole.isLookTool(kind)) continue;
    return void addFraiseTipsView(screen, gridId);
  }
}

async function addFraiseTipsView(screen: XiaoMainEntity, gridId: number): Promise<void> {
  const { lookToolState } = screen.viewData;
  lookToolState.add = true;
  lookToolState.gridId = gridId;
  const param = tipPlace(screen, gridId);
  const env = SceneMgr.inst.activeEnv!;
  const tip = await env.addEntityToParent(XiaoLookToolTipsEntity, param, screen, screen.animNode);
  if (!tip || tip.destroyed) return;
  // Meanwhile the player may have touched the organ, or started automatic play.
  if (screen.viewData.lookToolState !== lookToolState) return tip.dispose();
  lookToolState.view = tip;
  if (lookToolState.gridId !== gridId) tip.updatePos(tipPlace(screen, lookToolState.gridId));
}

function tipPlace({ viewData, heightNum: n }: XiaoMainEntity, gridId: number) {
  const isLeft = n - Math.floor(gridId / n) >= 2;
  return { guideStyle: viewData.openGuideTool, isLeft, pos: viewData.posMap.get(gridId)! };
}

export function moveOrganTip(screen: XiaoMainEntity, from: number, to: number): void {
  const { lookToolState } = screen.viewData;
  if (!lookToolState.add || lookToolState.gridId !== from || from === to) return;
  lookToolState.gridId = to;
  const tip = lookToolState.view;
  if (tip && !tip.destroyed) tip.updatePos(tipPlace(screen, to));
}

export function closeOrganTip({ viewData }: XiaoMainEntity): void {
  const { view } = viewData.lookToolState;
  if (view && !view.destroyed) view.dispose();
  viewData.lookToolState = { add: false, gridId: -1, view: null };
}
