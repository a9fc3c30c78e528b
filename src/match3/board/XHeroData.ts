import { getStuntRow } from './tables';
import { XSKillTYPE } from './XDefine';

/** The counters of one piece. */
export class XHeroData {
  /** Combo charge of a combo organ. */
  comboNum = 0;
  /** Records finished while the organ stood on a normal cell. */
  waitBout = 0;
  /** False for a piece just freed from its stone: as an organ it skips its next organ stage. */
  jiHuo = true;
  /** Finished records an organ still waits before it may act. */
  waitNum = 0;
  /** The black filter: hints leave the piece out. */
  grey = false;
  skillType = XSKillTYPE.none;
  skillWaitBout = 0;
  /** A timed board skill fires when `skillWaitBout` equals it. */
  skillWaitUse = -1;

  updateSkillType(skillId: number): void {
    const row = skillId > 0 ? getStuntRow(skillId) : undefined;
    if (!row) {
      this.skillType = XSKillTYPE.none;
      this.skillWaitBout = 0;
      return;
    }
    this.skillType = row.type;
    if (row.type === XSKillTYPE.two) this.skillWaitUse = row.parameter[2];
  }
}
