import { MainMgr } from '../../launcher/login/MainMgr';
import { TaEvent } from '../../launcher/TaEvent';
import { TOTA } from '../../launcher/TaUtil';

/** How a step has ended. */
export enum Jump {
  Done = 0,
  Skipped = 1,
  /** The next line of a story came without a tap. */
  Timed = 2,
}

/** Reports to the statistics that a step is shown (0) or over (1). */
export function reportGuide(id: number | string, state: 0 | 1, jump: Jump): void {
  const sid = MainMgr.getInstance().loginData.getSelectSID();
  TOTA(TaEvent.guide, { guide_id_new: id, state, jump, sid });
}
