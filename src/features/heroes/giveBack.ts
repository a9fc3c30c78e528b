import { ASSET } from '../../base/ASSET';
import { ConfigEnum } from '../../base/ConfigEnum';
import type { Asset } from '../../base/tables';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { PillsHelper } from '../growth/pills/PillsHelper';
import { assetStandardCombine, genAssetInfo } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { Hero as HeroInfo } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import { SortFormula } from '../../ui/common/SortFormula';
import { BaseError, RebornError, ResetError, ResolveError } from '../../ui/common/BaseError';
import { CountryType, RebornMinStar, RESOLVE_AUTO_STARS, RESOLVE_MAX_NUM } from './HeroDefine';
import { HeroHelper } from './HeroHelper';
import { essenceOf, isForRebirth, isResting, restEnd, starsBack } from './rules/heroReturns';

/*
 * Reset, rebirth and resolving of heroes: which ones can be given back, and what the player gets for them.
 */

/** A hero, and why he cannot be taken. */
export interface HeroChoice {
  info: AssetInfo;
  err: BaseError;
}

type Selection = readonly (AssetInfo | null | undefined)[];

function heroesOf(country: CountryType): AssetInfo[] {
  return GameModel.inst.MHero.getAllHeros()
    .map(({ eid }) => HeroInfo.genDetailWithEid(eid, true))
    .filter((info) => country === CountryType.All || info.country === country);
}

const byOptions = (choices: HeroChoice[]): HeroChoice[] =>
  choices.sort((a, b) => SortFormula.ascendingCompare(SortFormula.calcHeroOpt, [a], [b]));

/** Adds up equal assets, and puts heroes first. */
function show(assets: readonly (Asset | null | undefined)[]): AssetInfo[] {
  return assetStandardCombine(...assets)
    .map((asset) => genAssetInfo(...asset))
    .sort((a, b) => SortFormula.ascendingCompare(SortFormula.calcHeroRebornReward, [a], [b]));
}

// ---------------------------------------------------------------- rebirth

export function checkRebornError(info: AssetInfo): BaseError {
  if ((info.star ?? 0) < RebornMinStar) return RebornError.NoStar;
  const isWorthIt = isForRebirth(info.quality, info.star!);
  return isWorthIt ? HeroHelper.inst.checkBaseError(info) : RebornError.NoQuality;
}

export function getRebornHeros(country: CountryType): HeroChoice[] {
  const choices = heroesOf(country).map((info) => ({ info, err: checkRebornError(info) }));
  return byOptions(choices.filter(({ err }) => !(err instanceof RebornError)));
}

export const getRebornReward = (info: AssetInfo): AssetInfo[] =>
  show([...wornOf(info), ...levelsOf(info), ...getStarUpBackCost(info), ...pillsOf(info)]);

export const getStarUpBackCost = ({ subId, star = 0, country = 0 }: AssetInfo): Asset[] =>
  starsBack(subId, country, star);

/** When the next hero can be reborn, in seconds; 0 when no hero was reborn yet. */
export const getRebornCD = (): number => restEnd(GameModel.inst.MHero.rebornTs);

export const isRebornCD = (): boolean => isResting(GameModel.inst.MHero.rebornTs, secondsNow());

// ---------------------------------------------------------------- reset

export function checkResetError(info: AssetInfo): BaseError {
  return Number(info.lv ?? 1) <= 1 ? ResetError.NoLv : HeroHelper.inst.checkBaseError(info);
}

export const getResetCost = (): Asset | undefined =>
  PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroRebornCost) ?? undefined;

export function getResetHeros(country: CountryType): HeroChoice[] {
  const choices = heroesOf(country).map((info) => ({ info, err: checkResetError(info) }));
  return byOptions(choices.filter(({ err }) => err !== ResetError.NoLv));
}

export const getResetReward = (info: AssetInfo): AssetInfo[] => show(resetAssets(info));

const resetAssets = (info: AssetInfo): Asset[] => [...wornOf(info), ...levelsOf(info), ...pillsOf(info)];

const wornOf = ({ eid = 0 }: AssetInfo): Asset[] =>
  GameModel.inst.MEqWear.getHeroEqsByEid(eid)
    .filter(Boolean)
    .map((id): Asset => [ASSET.equip, id, 1]);
const levelsOf = ({ lv = 1 }: AssetInfo): Asset[] => HeroHelper.inst.getHeroToLvCost(Number(lv));
const pillsOf = ({ eid = 0 }: AssetInfo): Asset[] => PillsHelper.getBackReward(eid);

// ---------------------------------------------------------------- resolving

export function checkResolveError(info: AssetInfo, selected: Selection): BaseError {
  if (typeof essenceOf(info.star ?? 0) !== 'number') return ResolveError.NoRewardCfg;
  const error = HeroHelper.inst.checkBaseError(info);
  if (error !== BaseError.None) return error;
  return selected.filter(Boolean).length >= RESOLVE_MAX_NUM ? ResolveError.FullSelect : BaseError.None;
}

/** Heroes who can be resolved, the weakest first. */
export function getResolveHeros(country: CountryType, selected: Selection): HeroChoice[] {
  return heroesOf(country)
    .map((info) => ({ info, err: checkResolveError(info, selected) }))
    .filter(({ err }) => err !== ResolveError.NoRewardCfg)
    .sort((a, b) => SortFormula.ascendingCompare(SortFormula.calcHeroResolve, [a], [b]));
}

export function getResolveReward(records: Selection): AssetInfo[] {
  const infos = records.filter((info) => info != null);
  return show(infos.flatMap((info) => [...resetAssets(info), [ASSET.yh, essenceOf(info.star ?? 0) ?? 0]]));
}

/** Resolves new heroes with few stars, if the player has switched that on. */
export function autoResolve(eids: readonly number[]): void {
  const { MHero } = GameModel.inst;
  const going = eids
    .filter((eid) => MHero.hasHero(eid) && RESOLVE_AUTO_STARS.includes(MHero.getHeroStar(eid)))
    .filter((eid) => checkResolveError(HeroInfo.genDetailWithEid(eid, true), []) === BaseError.None);
  if (going.length > 0) void MHero.sendHeroResolve(going, 1);
}
