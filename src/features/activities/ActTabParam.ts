import type { ATYPE } from '../../base/ATYPE';
import type { ActEType } from '../../base/Define';

/** What the page of an activity is opened with. */
export interface ActTabParam {
  modelActType?: ActEType;
  actType: ATYPE;
  actId: number;
}
