import type { XControl } from './XControl';
import { XHeroToXControlMsg, type BoardCallback } from './XDefine';
import type { XHero } from './XHero';
import { updateComBo } from './XToolLogic';

/** Answers a message of a piece. */
export function callBackXHero(board: XControl, [kind, data]: Parameters<BoardCallback>[0]): any {
  switch (kind) {
    case XHeroToXControlMsg.getGridType:
      return board.gridMap.get((data as XHero).gridId)?.gridType;
    case XHeroToXControlMsg.refreshHeroId:
      return board.logicData.addMergeHero(data[0]);
    case XHeroToXControlMsg.forceUpdateHeroId:
      return board.logicData.addMergeHero(data[1]);
    case XHeroToXControlMsg.upgradeHeroId: {
      const [, heroId, count] = data;
      board._addDuelHero(heroId, count);
      return updateComBo(board, count);
    }
  }
}

/** Answers a message of a cell: a piece freed from its stone sits out its next organ stage. */
export function callBackXGrid(board: XControl, [, data]: Parameters<BoardCallback>[0]): void {
  const [gridId, gridType, wasStone] = data;
  if (wasStone && gridType === 0) board.heroMap.get(gridId)?.setActivateState(false);
}
