import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import { shuffle } from '../../framework/common/shuffle';
import { TextLanguage } from '../../framework/common/TextLanguage';

/** What is loading: a fight against the game or against a player. */
export enum loadingType {
  pve = 0,
  pvp = 1,
}

/** Text ids at which the tips of each kind begin. A tip's picture has the text id minus this number. */
const FIRST_PVE_TEXT = 81000;
const FIRST_PVP_TEXT = 80000;

interface Pool {
  titles: number[];
  at: number;
}

/** The tips of loading screens in random order, shuffled again when all but one have been shown. */
export class LoadingHelper {
  private static readonly pools = new Map<loadingType, Pool>();

  /** Returns the next tip, or "" if there is none. */
  static getLoadingText(type: loadingType): string {
    const pool = LoadingHelper.poolOf(type);
    const title = pool.titles[pool.at];
    pool.at++;
    // Shuffles now and not on the next call, so that `getIndexByType` already knows the next tip's picture.
    if (pool.at + 1 >= pool.titles.length) reshuffle(pool);
    return title === undefined ? '' : TextLanguage.getText(title);
  }

  /** The number of the next tip's picture. */
  static getIndexByType(type: loadingType): number {
    const { titles, at } = LoadingHelper.poolOf(type);
    return (titles[at] ?? 0) % (type === loadingType.pve ? FIRST_PVE_TEXT : FIRST_PVP_TEXT);
  }

  static sortArr<T>(list: T[]): T[] {
    return shuffle(list);
  }

  private static poolOf(type: loadingType): Pool {
    const known = LoadingHelper.pools.get(type);
    if (known) return known;
    const titles = (RefDataMgr.inst.getRefData(Ref.LoadingJson) ?? []).map(({ title }) => title);
    const pool = {
      titles: titles.filter((title) => title >= FIRST_PVE_TEXT === (type === loadingType.pve)),
      at: 0,
    };
    // Before the table has loaded there are no tips, so that nothing is stored yet.
    if (pool.titles.length > 0) LoadingHelper.pools.set(type, reshuffle(pool));
    return pool;
  }
}

function reshuffle(pool: Pool): Pool {
  shuffle(pool.titles);
  pool.at = 0;
  return pool;
}
