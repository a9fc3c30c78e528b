import { ASSET } from '../../../base/ASSET';
import { ItemSubType } from '../../../base/ItemDefine';
import type { Asset } from '../../../base/tables';
import { getDailyFreeCnt } from '../../../ui/helpers/Arena';
import { isEnough } from '../../../ui/helpers/Expend';
import { GameModel } from '../../../models/GameModel';

/** What a fight costs when no free one is left. */
export const TICKET: Asset = [ASSET.item, ItemSubType.ArenaTicket, 1];

/** Whether the player has a free fight left today. */
export const isFightFree = (): boolean => GameModel.inst.MArena.fightNum < getDailyFreeCnt();
export const canFight = (): boolean => isFightFree() || isEnough(TICKET);
