import { XiaoAnimManager } from '../XiaoAnimManager';
import type { XiaoHeroEntity } from '../XiaoHeroEntity';
import type { XiaoMainEntity } from '../XiaoMainEntity';
import { settle } from './pieces';

/** Seconds in which pieces change places among each other. */
export const MIX = 0.5;

/** Slides pieces to other cells: `moves` gives the new cell by the old one. */
export function slidePieces(screen: XiaoMainEntity, moves: ReadonlyMap<number, number>): void {
  const { heroMap, viewData } = screen;
  const pieces: [XiaoHeroEntity, number][] = [];
  for (const [from, to] of moves) {
    const piece = heroMap.get(from);
    if (piece) pieces.push([piece, to]);
  }
  for (const [piece, to] of pieces) piece.moveHero(viewData.posMap.get(to)!, MIX);
  XiaoAnimManager.inst.AddRegistTask(MIX, () => {
    for (const [piece, to] of pieces) {
      settle(screen, piece, to);
      piece.node.siblingIndex = viewData.heroMaxIndex;
    }
  });
}
