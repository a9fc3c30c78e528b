/** A factory of views for callers that have none to give; shown battles bind theirs themselves. */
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
