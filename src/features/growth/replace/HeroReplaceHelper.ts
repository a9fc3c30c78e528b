import { Ref } from '../../../base/Ref';
import type { HeroReplacementRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import type { BaseError } from '../../../ui/common/BaseError';
import { HeroHelper } from '../../heroes/HeroHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { Hero, Weapon } from '../../../items/builders';
import { GameModel } from '../../../models/GameModel';

/** A hero or weapon that could be handed in. */
export interface ReplaceChoice {
  info: AssetInfo;
  select: boolean;
  /** Why a hero cannot be handed in. */
  err?: BaseError;
}

/** The rules for exchanging heroes and weapons. */
export class HeroReplaceHelper {
  static getCfgs(act: number): HeroReplacementRow[] {
    return (RefDataMgr.inst.getRefData(Ref.heroReplacement) ?? []).filter((row) => row.act === act);
  }

  static getCfg(id: number): HeroReplacementRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.heroReplacement)?.get(id);
  }

  /** The heroes to choose from, without the contract's guest; those that can be handed in come first. */
  static getSelectList(eids: readonly number[], selected: readonly number[]): Required<ReplaceChoice>[] {
    return eids
      .filter((eid) => !GameModel.inst.MHeroContract.isQyHeroEid(eid))
      .map((eid) => ({
        info: Hero.genDetailWithEid(eid),
        select: selected.includes(eid),
        err: HeroHelper.inst.checkBaseError({ eid }),
      }))
      .sort((a, b) => a.err.toNum() - b.err.toNum());
  }

  static getSelectWpList(wpIds: readonly number[], selected: readonly number[]): ReplaceChoice[] {
    return wpIds.flatMap((wpId) => {
      const info = Weapon.genEid(wpId);
      return info ? [{ info, select: selected.includes(wpId) }] : [];
    });
  }
}
