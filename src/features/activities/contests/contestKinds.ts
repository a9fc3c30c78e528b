import { ATYPE } from '../../../base/ATYPE';
import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { PathDefine } from '../../../framework/loader/PathDefine';

const { img } = PathDefine.uiHead.activity.openSerAct;

/** Names and looks of a kind of contest. */
export interface ContestKind {
  rankId: RankTid;
  name: number;
  /** Text id of the condition for being in the ranking; contains a slot for the value. */
  cond: number;
  /** Text id of the label beside the player's value. */
  progress: number;
  title: string;
  /** The system where the player can raise his value. */
  goto: number;
}

const { S2, S3, S18, S77, Bless } = SysDefine;

const pass: ContestKind = {
  rankId: RankTid.R13,
  name: Strings.s3120207,
  cond: Strings.s3120210,
  progress: Strings.s3120211,
  title: img.cbhl_word_01_png.spriteFrame,
  goto: S3,
};
const power: ContestKind = {
  rankId: RankTid.R12,
  name: Strings.s3120202,
  cond: Strings.s3120205,
  progress: Strings.s3120206,
  title: img.cbhl_word_02_png.spriteFrame,
  goto: S2,
};
const stones: ContestKind = {
  rankId: RankTid.R17,
  name: Strings.s3120226,
  cond: Strings.s3120239,
  progress: Strings.s3120211,
  title: img.cbhl_word_04_png.spriteFrame,
  goto: S2,
};
const weapons: ContestKind = {
  rankId: RankTid.R16,
  name: Strings.s3120225,
  cond: Strings.s3120238,
  progress: Strings.s3120211,
  title: img.cbhl_word_03_png.spriteFrame,
  goto: S2,
};
const recruit: ContestKind = {
  rankId: RankTid.R18,
  name: Strings.s3120240,
  cond: Strings.s3120244,
  progress: Strings.s3120246,
  title: img.cbhl_word_05_png.spriteFrame,
  goto: S18,
};
const pray: ContestKind = {
  rankId: RankTid.R19,
  name: Strings.s3120242,
  cond: Strings.s3120245,
  progress: Strings.s3120246,
  title: img.cbhl_word_06_png.spriteFrame,
  goto: Bless,
};
const worship: ContestKind = {
  rankId: RankTid.R31,
  name: Strings.s3120363,
  cond: Strings.s3120273,
  progress: Strings.s3120246,
  title: img.cbhl_word_09_png.spriteFrame,
  goto: S77,
};

const kinds = new Map<ATYPE, ContestKind>([
  [ATYPE.MlineRank, pass],
  [ATYPE.ActMlineRank, pass],
  [ATYPE.PowerRank, power],
  [ATYPE.ActPowerRank, power],
  [ATYPE.StoneRank, stones],
  [ATYPE.ActStoneRank, stones],
  [ATYPE.WeaponRank, weapons],
  [ATYPE.ActWeaponRank, weapons],
  [ATYPE.RecruitRank, recruit],
  [ATYPE.ActRecruitRank, recruit],
  [ATYPE.PrayRank, pray],
  [ATYPE.ActPrayRank, pray],
  [ATYPE.ActRitesRank, worship],
  [
    ATYPE.CrossRecruitRank,
    {
      ...recruit,
      rankId: RankTid.R26,
      name: Strings.s3120257,
      title: img.cbhl_word_08_png.spriteFrame,
    },
  ],
  [
    ATYPE.CrossPrayRank,
    { ...pray, rankId: RankTid.R27, name: Strings.s3120258, title: img.cbhl_word_07_png.spriteFrame },
  ],
  [
    ATYPE.CrossRitesRank,
    { ...worship, rankId: RankTid.R32, name: Strings.s3120277, title: img.cbhl_word_12_png.spriteFrame },
  ],
]);

export const contestTypes: readonly ATYPE[] = [...kinds.keys()];
export const contestKindOf = (atype: ATYPE): ContestKind | undefined => kinds.get(atype);

/** Rankings with players of several servers; their rows show the server. */
export const isCrossContest = (rankId: RankTid): boolean =>
  [RankTid.R26, RankTid.R27, RankTid.R32].includes(rankId);

/** For each ranking: text ids of its name, and of tips for a better place. */
const TEXTS: Partial<Record<RankTid, [title: number, strategy: number]>> = {
  [RankTid.R12]: [Strings.s3120203, Strings.s3121001],
  [RankTid.R13]: [Strings.s3120208, Strings.s3121002],
  [RankTid.R16]: [Strings.s3120227, Strings.s3121004],
  [RankTid.R17]: [Strings.s3120228, Strings.s3121003],
  [RankTid.R18]: [Strings.s3120241, Strings.s3121005],
  [RankTid.R19]: [Strings.s3120243, Strings.s3121006],
  [RankTid.R26]: [Strings.s3020038, Strings.s3121005],
  [RankTid.R27]: [Strings.s3020039, Strings.s3121006],
  [RankTid.R31]: [Strings.s3120366, Strings.s3121007],
  [RankTid.R32]: [Strings.s3120278, Strings.s3121007],
};
export const contestTextsOf = (rankId: RankTid): [title: number, strategy: number] | undefined =>
  TEXTS[rankId];
