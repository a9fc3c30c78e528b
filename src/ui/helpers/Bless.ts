import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import type { Asset, CountryRecruitRow } from '../../base/tables';
import { GameModel } from '../../models/GameModel';
import { canBless } from '../../features/recruit/rules/draws';
import { Strings } from '../../framework/common/Strings';
import { isEnough } from './Expend';

/** Draws per tap. */
export const Bless_One = 1;
export const Bless_Ten = 10;

export const getBlessRaw = (): CountryRecruitRow[] | undefined =>
  RefDataMgr.inst.getRefData(Ref.CountryRecruit);
export const getBlessRawById = (id: number): CountryRecruitRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.CountryRecruit)?.get(id);
export const getBlessTimeMax = (id: number): number | undefined => getBlessRawById(id)?.max_time;

export function getBlessCost(id: number, isOne: boolean): Asset | undefined {
  const row = getBlessRawById(id);
  return isOne ? row?.cost : row?.ten_cost;
}

/** The id of the text that says why a draw is not possible; undefined if it is possible. */
export function onBlessTip(id: number, isOne: boolean): number | undefined {
  const cost = getBlessCost(id, isOne);
  if (!cost || !isEnough(cost)) return Strings.s3080038;
  const isOpen = canBless(GameModel.inst.MRecruit.getBlessUseTime(), getBlessTimeMax(id)!);
  return isOpen ? undefined : Strings.s3080039;
}
