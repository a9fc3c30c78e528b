import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';

const LEAST_STAR = 1;

/** The stars that a hero of the player needs for a contract. */
export const leastStar = (): number =>
  RefData.getRefDic(Ref.heroContractParam, 'configID')?.get(LEAST_STAR)?.param ?? 0;
