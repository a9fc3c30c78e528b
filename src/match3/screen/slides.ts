import { XiaoAnimManager } from '../XiaoAnimManager';
import type { XiaoHeroEntity } from '../XiaoHeroEntity';
import type { XiaoMainEntity } from '../XiaoMainEntity';

const MIX = 0.5;

/** Pieces change places among each other: from cell to cell. */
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
      piece.node.position = viewData.posMap.get(to)!;
      piece.node.siblingIndex = viewData.heroMaxIndex;
      piece.gridId = to;
      heroMap.set(to, piece);
    }
  });
}
