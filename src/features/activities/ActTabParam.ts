import type { ATYPE } from '../../base/ATYPE';
import type { ActEType } from '../../base/Define';

/** Parameter of a page in an activity hall. */
export interface ActTabParam {
  modelActType?: ActEType;
  actType: ATYPE;
  actId: number;
}
