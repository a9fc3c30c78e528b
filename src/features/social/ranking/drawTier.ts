import type { Asset } from '../../../base/tables';
import { type SceneNode } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { setLabel } from '../../../framework/common/setLabel';
import { placesText } from '../../../ui/helpers/Rank';
import { genAssetInfoAry, showItems } from '../../../items/AssetHelper';
import { StateView } from '../../../ui/display/StateView';

/** Number of places with a medal and a row state of their own. */
const MEDALS = 3;

/** Draws a row with a range of places and their rewards. A `last` of 0 stands for players without a place. */
export function drawTier(
  row: SceneNode,
  [first, last]: readonly [first: number, last: number],
  rewards: readonly Asset[],
): void {
  const hasMedal = first === last && first >= 1 && first <= MEDALS;
  row.getComponent(StateView)!.CurState = hasMedal ? first - 1 : MEDALS;
  const places = last === 0 ? TextLanguage.getText(Strings.s3020014) : placesText(first, last);
  if (!hasMedal) setLabel(row, 'lb', places);
  showItems(row.find('layout')!, genAssetInfoAry(rewards));
}
