import { MainMgr } from '../../launcher/login/MainMgr';
import { TaEvent } from '../../launcher/TaEvent';
import { TOTA } from '../../launcher/TaUtil';

/** How a step has ended. */
export enum Jump {
  Done = 0,
  Skipped = 1,
  /** A line of a story went on by itself. */
  Timed = 2,
}

/** Tells that a step is shown (0) or over (1). */
export function reportGuide(id: number | string, state: 0 | 1, jump: Jump): void {
  const sid = MainMgr.getInstance().loginData.getSelectSID();
  TOTA(TaEvent.guide, { guide_id_new: id, state, jump, sid });
}
