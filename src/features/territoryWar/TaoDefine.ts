export enum eAttackType {
  Capture = 0,
  Attack = 1,
}

/** What is known of a crystal. Moments are seconds of the server's time. */
export class LocalTHegemonyCsInfo {
  crystalId = 0;
  palaceId = 0;
  /** 0 while nobody holds it. */
  owner = 0;
  moraleNum = 0;
  /** Which of its owner's teams holds it. */
  teamIndex = 0;
  /** Gathered so far: coins, and coins of the guild. */
  crystalOut = 0;
  itemOut = 0;
  /** Until then the player sees who defends it. */
  trueVision = 0;
  /** Until then its defenders are stronger. */
  niceBuff = 0;
  /** When it was emptied last. */
  reTime = 0;
}

/** Where a crystal lies. */
export class DataCrystalParam {
  palaceId = 0;
  pageIndex = 0;
  /** On the page, from 0 on. */
  uiIndex = 0;
  /** The row that says what it brings. */
  cfgCrystalId = 0;
  /** In the page's list. */
  arrIndex = 0;

  toString(): string {
    const { palaceId, pageIndex, uiIndex, cfgCrystalId, arrIndex } = this;
    return `palaceId:${palaceId} pageIndex:${pageIndex} uiIndex:${uiIndex} cfgCrystalId:${cfgCrystalId} arrIndex:${arrIndex}`;
  }
}

/** What a ranking of the war shows beside a value. */
export class DataRankServerParam {
  parm = 0;
  parm2 = 0;
}
