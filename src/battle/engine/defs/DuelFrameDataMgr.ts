import { DuelFrameData } from './DuelFrameData';

/** Display rows by hero id. This is only a cache, so it can be cleared during a battle. */
export class DuelFrameDataMgr {
  private static frames = new Map<number, DuelFrameData>();

  static getHeroData(heroId: number): DuelFrameData {
    let frame = DuelFrameDataMgr.frames.get(heroId);
    if (frame) return frame;
    frame = new DuelFrameData();
    frame.initHeroData(heroId);
    DuelFrameDataMgr.frames.set(heroId, frame);
    return frame;
  }

  static clear(): void {
    DuelFrameDataMgr.frames.clear();
  }
}
