import type { CastTimeline } from '../unit/CastTimeline';
import { DuelDataMgr } from './DuelDataMgr';
import type { SkillEffectRow, SkillRow } from './rows';

/** A skill with its timeline, if it has one */
export interface SkillData {
  skillData: SkillRow;
  guiSkillData: SkillEffectRow | undefined;
  /** Data that all casts of the skill share, created by the first one */
  timeline?: CastTimeline;
}

/** Skills paired with their timelines. */
export class SkillRawData {
  private static pairs = new Map<number, SkillData>();

  /** Undefined for an unknown skill or an empty slot */
  static getSkillData(skillId: number): SkillData | undefined {
    return SkillRawData.pairs.get(skillId) ?? SkillRawData.pair(skillId);
  }

  static clearSkillData(): void {
    SkillRawData.pairs.clear();
  }

  private static pair(skillId: number): SkillData | undefined {
    const skillData = DuelDataMgr.SkillRef?.get(skillId);
    if (!skillData) return undefined;
    const data: SkillData = { skillData, guiSkillData: DuelDataMgr.SkillGUIRef?.get(skillData.e) };
    SkillRawData.pairs.set(skillId, data);
    return data;
  }
}
