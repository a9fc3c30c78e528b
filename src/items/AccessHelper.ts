import { Ref } from '../base/Ref';
import { SysDefine } from '../base/SysDefine';
import type { AchieveWayRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { Singleton } from '../framework/ecs/Singleton';
import { GameModel } from '../models/GameModel';
import { SystemOpen } from '../navigation/SystemOpen';

/** The ways in which the player can get items. */
export class AccessHelper extends Singleton<AccessHelper>() {
  getAccessCfgById(wayId: number): AchieveWayRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.AchieveWay, 'wayId')?.get(wayId);
  }

  /** Sort key of a way: 0 while the player can use it now, 1 if not, for instance because it is used up for today. */
  getSortIdBySid(sysId: number): 0 | 1 {
    const { MMissionReward, MDailyCopy, MMaze, MFinger } = GameModel.inst;
    const hasMore: Readonly<Record<number, () => boolean>> = {
      [SysDefine.S12]: () => MMissionReward.getHasTask(),
      [SysDefine.S20]: () => MDailyCopy.gotoHasTime(),
      [SysDefine.S22]: () => MMaze.isEntranceOpen(),
      [SysDefine.S33]: () => MFinger.getRaw().some((_, gear) => MFinger.gearHasBuyTime(gear)),
    };
    return (hasMore[sysId]?.() ?? true) ? 0 : 1;
  }

  /** Whether the player may enter the screen that a way opens, and the shop or event there. */
  isOpen({ gotoUi, parm }: Pick<AchieveWayRow, 'gotoUi' | 'parm'>): boolean {
    if (!SystemOpen.checkSysOpen(gotoUi)) return false;
    const { MShop, MAct } = GameModel.inst;
    const [page] = Array.isArray(parm) ? (parm as number[]) : [];
    if (page === undefined) return true;
    if (gotoUi === SysDefine.S13) return MShop.shopIdIsOpen(page);
    return gotoUi !== SysDefine.S19 || MAct.getActByAtype(page).length > 0;
  }

  /** Sorts the ways that can be used now before the others. */
  sortIdByOpen(wayIds: number[]): number[] {
    return sortBy(wayIds, (wayId) => this.rank(wayId));
  }

  sortCfgByOpen<R extends { wayId: number }>(rows: R[]): R[] {
    return sortBy(rows, ({ wayId }) => this.rank(wayId));
  }

  private rank(wayId: number): number {
    const { gotoUi = -1, parm = 0 } = this.getAccessCfgById(wayId) ?? {};
    return (this.isOpen({ gotoUi, parm }) ? 0 : 2) + this.getSortIdBySid(gotoUi);
  }
}

function sortBy<T>(list: T[], rank: (entry: T) => number): T[] {
  const ranks = new Map(list.map((entry) => [entry, rank(entry)]));
  return list.sort((a, b) => ranks.get(a)! - ranks.get(b)!);
}
