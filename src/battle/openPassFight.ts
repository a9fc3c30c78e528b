import { LoadingEntityType } from '../framework/hub/LoadingEntityType';
import type { Entity } from '../framework/ecs/Entity';
import { Global } from '../framework/hub/Global';
import type { LoadInfo } from '../framework/loader/LoadMgr';
import { managers } from '../framework/managers';
import { DuelHelper } from './DuelHelper';
import { DuelView } from './DuelView';
import type { DuelInput } from './DuelViewParam';

/** Opens a fight that begins on a board. Resolves to null if it cannot be opened. */
export async function openFight(
  param: DuelInput,
  loadingType = LoadingEntityType.firstLoadingModel,
): Promise<Entity | null> {
  if (Object.keys(param.duelParams.atkData.heroData).length === 0) {
    Global.showTip('请先上阵英雄！');
    return null;
  }
  return DuelView.open(param, loadingType);
}

/** Opens the fight for a pass of the campaign, on the board with these seeds. */
export const openPassFight = (passId: number, seeds: readonly number[], loadingType?: LoadingEntityType) =>
  openFight(managers.MLineHelper.getMLineDuelParmas(passId, seeds), loadingType);

/** The resources that `openPassFight` will need */
export const passFightResources = (passId: number, seeds: readonly number[]): LoadInfo[] =>
  DuelHelper.inst.getResPath(managers.MLineHelper.getMLineDuelParmas(passId, seeds));
