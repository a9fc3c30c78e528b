import type { BraveTowerRecord } from './XDefine';

function isAvailable(record: BraveTowerRecord): boolean {
  return record.runFreezeNum + record.runDie < record.freezeNum;
}

/** The tag of the brave tower: which family carries it, and when it strikes. */
export class XBraveTower {
  data: BraveTowerRecord[] = [];

  initData(data: BraveTowerRecord[]): void {
    this.data = data;
  }

  /** The families that can still carry the tag. */
  getActionHid(): number[] {
    return this.data.filter(isAvailable).map((record) => record.heroId);
  }

  /** The tag lies on this piece from now on. */
  actionHero(heroId: number): void {
    const family = Math.floor(heroId / 1000);
    for (const record of this.data) {
      record.runWaitNum = 0;
      record.action = record.heroId === family;
    }
  }

  /** Counts a move; true when the tag struck. */
  updateStep(): boolean {
    let hasDied = false;
    for (const record of this.data) {
      if (!record.action || !isAvailable(record)) continue;
      record.runWaitNum++;
      if (record.runWaitNum < record.waitNum) continue;
      record.runDie++;
      record.runWaitNum = 0;
      hasDied = true;
    }
    return hasDied;
  }
}
