import { ATYPE } from '../../src/base/ATYPE';
import type { ActClientRow, AssetName } from '../../src/base/tables';
import type { Content } from '../content';

const RECRUITMENT = 18;

/** How the hall of activities shows a kind: pictures by their common name, the text, and the one after it. */
const look = (
  type: ATYPE,
  sort: number,
  icon: AssetName,
  picture: AssetName,
  name: number,
): ActClientRow => ({
  type,
  sort,
  icon,
  name,
  desc: name + 1,
  banner: picture,
  title: picture,
  sysID: [RECRUITMENT],
});

export default {
  ActClient: [
    look(ATYPE.ActRecruitUp, 2, 'sys_18', 'recruit_up', 7151100),
    look(ATYPE.RecruitUp, 2, 'sys_18', 'recruit_up', 7151100),
    look(ATYPE.ChickenGift, 1, 'sys_71', 'chicken_gift', 7152000),
  ],
} satisfies Content;
