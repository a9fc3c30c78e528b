import { nameOfActivity } from '../../../../../../content/text/activities';
import { ATYPE } from '../../../../../../src/base/ATYPE';
import { sheet } from '../../../../../art';
import { titlePicture } from '../../../../../kit/draw';

const title = (kind: ATYPE) => titlePicture(nameOfActivity(kind));

export default sheet({
  cbhl_word_01: title(ATYPE.ActMlineRank),
  cbhl_word_02: title(ATYPE.ActPowerRank),
  cbhl_word_03: title(ATYPE.ActWeaponRank),
  cbhl_word_04: title(ATYPE.ActStoneRank),
  cbhl_word_05: title(ATYPE.ActRecruitRank),
  cbhl_word_06: title(ATYPE.ActPrayRank),
  cbhl_word_07: title(ATYPE.CrossPrayRank),
  cbhl_word_08: title(ATYPE.CrossRecruitRank),
  cbhl_word_09: title(ATYPE.ActRitesRank),
  cbhl_word_12: title(ATYPE.CrossRitesRank),
});
