import { getPosGridIds, isNormalFraise, isNormalHero } from './XToolSearchGrid';
import {
  contentChanelTool,
  contentChanelXheroToAssignUpHero,
  contentCopyHeroToDuel,
  contentRemoveHero,
  contentThrowXheroToDuel,
  contentUpdateHeroQualityLv,
  contentUpdateXGridType,
  contentUpdateXHeroToAssignQuality,
  contentUpsetXHero,
} from './XToolContent';
import type { XControl } from './XControl';
import { RandomType, WeaponConditionType, WeaponContentType } from './XDefine';
import type { GridRoundTyep, WeaponItem, WeaponResult } from './XDefine';

/** [kind, first argument, second argument] */
type Condition = readonly number[];
/** [kind, argument] */
type Content = readonly number[];

const { specifyHeroQuality, specifyQualityType, specifyStone, specifyEvilTool } = WeaponConditionType;
const { chanelUpHero, upQualityNum, upSpecifyQuality, outHeroToDuel, copyHeroToDuel } = WeaponContentType;
const { clearHero, confusionHero, updateLv, heroChanelTool, toolChanelTool } = WeaponContentType;

/** Applies a carried weapon aimed at a cell. Without items it found nothing to act on. */
export function runWeapon(
  board: XControl,
  gridId: number,
  condition: Condition,
  area: GridRoundTyep,
  contents: readonly Content[],
): WeaponResult {
  const legal = getLegalGridId(board, gridId, getPosGridIds(board, gridId, area), condition);
  getActionGridData(board, legal, condition);
  const item = shuffle(board, legal, contents);
  for (const id of legal) {
    const done = runWeaponItem(board, id, contents);
    if (done.effect.length > 0) item.push(done);
  }
  return { gridId, item, animId: 0 };
}

/** Shuffles the legal cells once for each such content, before any cell gets its own contents. */
function shuffle(board: XControl, legal: number[], contents: readonly Content[]): WeaponItem[] {
  const items: WeaponItem[] = [];
  for (const [contentType] of contents) {
    if (contentType !== confusionHero) continue;
    const moves = contentUpsetXHero(board, legal);
    if (moves.size > 1) items.push({ gridId: -1, effect: [{ contentType, effectArguments: moves }] });
  }
  return items;
}

/** The cells of the list that the weapon may act on, in their order. */
export function getLegalGridId(
  board: XControl,
  gridId: number,
  gridIds: readonly number[],
  condition: Condition,
): number[] {
  const [type, quality] = condition;
  switch (type) {
    case specifyHeroQuality: {
      if (!isNormalHero(board, gridId)) return [];
      const { heroId } = board.heroMap.get(gridId)!;
      return gridIds.filter((id) => board.heroMap.get(id)?.heroId === heroId && isNormalHero(board, id));
    }
    case specifyQualityType:
      return gridIds.filter((id) => isNormalHeroOf(board, id, quality === -1 ? null : quality));
    case specifyStone:
      return gridIds.filter((id) => isOnStone(board, id));
    case specifyEvilTool:
      return gridIds.filter((id) => isEvilTool(board, id));
    default:
      return [];
  }
}

/** Leaves as many cells in the list as the weapon may act on; draws decide which ones go. */
export function getActionGridData(board: XControl, gridIds: number[], condition: Condition): void {
  const cap = getCap(condition);
  if (!(cap > 0)) return;
  while (gridIds.length > cap) gridIds.splice(board.getRandomSeed(RandomType.weapon) % gridIds.length, 1);
}

/** The most cells a weapon acts on; nothing above 0 when it has no cap. */
function getCap([type, first, second]: Condition): number {
  if (type === specifyHeroQuality || type === specifyQualityType) return second;
  return type === specifyStone ? first : 0;
}

/** Applies the contents to whatever stands on the cell when its turn comes. */
export function runWeaponItem(board: XControl, gridId: number, contents: readonly Content[]): WeaponItem {
  const item: WeaponItem = { gridId, effect: [] };
  for (const [contentType, argument] of contents) {
    if (!applyContent(board, gridId, contentType, argument)) continue;
    const tellsCell = [outHeroToDuel, copyHeroToDuel, clearHero].includes(contentType);
    item.effect.push({ contentType, effectArguments: tellsCell ? gridId : argument });
  }
  return item;
}

function applyContent(
  board: XControl,
  gridId: number,
  contentType: WeaponContentType,
  argument: number,
): boolean {
  switch (contentType) {
    case chanelUpHero:
      return contentChanelXheroToAssignUpHero(board, gridId, argument);
    case upQualityNum:
      return contentUpdateHeroQualityLv(board, gridId, 0, argument);
    case upSpecifyQuality:
      return contentUpdateXHeroToAssignQuality(board, gridId, argument);
    case outHeroToDuel:
      return contentThrowXheroToDuel(board, gridId);
    case copyHeroToDuel:
      return contentCopyHeroToDuel(board, gridId);
    case clearHero:
      return contentRemoveHero(board, gridId);
    case updateLv:
      return contentUpdateXGridType(board, gridId, -argument);
    case heroChanelTool:
    case toolChanelTool:
      return contentChanelTool(board, gridId, argument);
    default:
      return false;
  }
}

/** The cells that the player may aim the weapon at, in the order of the pieces. */
export function getViewLegalConditionType(
  board: XControl,
  condition: Condition,
  contents: readonly Content[],
): number[] {
  // a piece of the family that a weapon would make of it is no target
  const madeFamilies = contents
    .filter(([contentType]) => contentType === chanelUpHero)
    .map(([, familyNumber]) => board.upFamilyId[familyNumber - 1]);
  return [...board.heroMap.values()]
    .filter(({ heroId }) => !madeFamilies.includes(Math.floor(heroId / 1000)))
    .map(({ gridId }) => gridId)
    .filter((gridId) => isAimable(board, gridId, condition));
}

function isAimable(board: XControl, gridId: number, [type, quality]: Condition): boolean {
  switch (type) {
    case specifyHeroQuality:
      return isNormalHeroOf(board, gridId, quality === -1 ? null : quality);
    case specifyQualityType:
      return isNormalHeroOf(board, gridId, quality > 0 ? quality : null);
    case specifyStone:
      return isOnStone(board, gridId);
    case specifyEvilTool:
      return isEvilTool(board, gridId);
    default:
      return false;
  }
}

/** Any quality when it is null. */
function isNormalHeroOf(board: XControl, gridId: number, quality: number | null): boolean {
  if (!isNormalHero(board, gridId)) return false;
  return quality === null || board.heroMap.get(gridId)!.quality === quality;
}

function isOnStone(board: XControl, gridId: number): boolean {
  return board.heroMap.has(gridId) && (board.gridMap.get(gridId)?.gridType ?? 0) > 0;
}

/** An organ that harms the player. */
function isEvilTool(board: XControl, gridId: number): boolean {
  if (!isNormalFraise(board, gridId)) return false;
  const { heroId } = board.heroMap.get(gridId)!;
  const toolClass = Math.floor(heroId / 100);
  return toolClass === 1 || toolClass === 4 || heroId === 305;
}
