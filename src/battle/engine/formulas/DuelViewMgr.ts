/** Creates no views; used by callers without a screen. Shown battles bind their own views. */
export class DuelViewMgr {
  static getBuffView(_buffId: number, _offset: number[]): null {
    return null;
  }

  static getSkillView(_heroObj: unknown, _targetObj: unknown, _skillId: number): null {
    return null;
  }

  static getDuelHeroView(): null {
    return null;
  }
}
