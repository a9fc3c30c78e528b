import { ASSET } from '../../../../base/ASSET';
import { ConfigEnum } from '../../../../base/ConfigEnum';
import { ItemSubType } from '../../../../base/ItemDefine';
import { RefData } from '../../../../base/RefData';
import type { Asset } from '../../../../base/tables';

export const RENAME_CARD: Asset = [ASSET.item, ItemSubType.RenameCard, 1];

/** What another name costs: a card of the player, or else diamonds. */
export const renamePrice = (cards: number): Asset =>
  cards > 0 ? RENAME_CARD : RefData.getParm(ConfigEnum.Rename)!;
