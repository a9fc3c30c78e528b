export enum eAttackType {
  Capture = 0,
  Attack = 1,
}

/** What the client knows of a crystal. Times are server times in seconds. */
export class LocalTHegemonyCsInfo {
  crystalId = 0;
  palaceId = 0;
  /** Id of the player who holds the crystal, 0 for nobody. */
  owner = 0;
  moraleNum = 0;
  /** Index of the holder's team at this crystal. */
  teamIndex = 0;
  /** Rewards gathered so far: `crystalOut` in coins, `itemOut` in guild coins. */
  crystalOut = 0;
  itemOut = 0;
  /** Time until which the player can see the defenders. */
  trueVision = 0;
  /** Time until which the defenders are strengthened. */
  niceBuff = 0;
  /** Time of the last collection. */
  reTime = 0;
}

/** The position of a crystal. */
export class DataCrystalParam {
  palaceId = 0;
  pageIndex = 0;
  /** Index of the place on the page, from 0. */
  uiIndex = 0;
  /** Row of the table that describes the crystal's yield. */
  cfgCrystalId = 0;
  /** Index in the page's list. */
  arrIndex = 0;

  toString(): string {
    const { palaceId, pageIndex, uiIndex, cfgCrystalId, arrIndex } = this;
    return `palaceId:${palaceId} pageIndex:${pageIndex} uiIndex:${uiIndex} cfgCrystalId:${cfgCrystalId} arrIndex:${arrIndex}`;
  }
}

/** Additional values that a ranking of the war shows beside the main one. */
export class DataRankServerParam {
  parm = 0;
  parm2 = 0;
}
