import { PSC } from '../../../base/PSC';
import { RankTid } from '../../../base/RankTid';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { RankRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { CountryType } from '../../heroes/HeroDefine';
import { BaseModel } from '../../../models/BaseModel';
import { GameModel } from '../../../models/GameModel';
import type { Rec } from '../../../net/schema/fields';
import { type GradeData, isOfCamps, isOfGuilds, type RankedIntro, type RankedRow } from './RankDefine';

/** Rankings of one people's heroes. */
const COUNTRIES: Readonly<Record<number, CountryType>> = {
  [RankTid.R8]: CountryType.Ren,
  [RankTid.R9]: CountryType.Shou,
  [RankTid.R10]: CountryType.Yi,
};
/** A player of whom no league is known stands in the first, on its first level. */
const FIRST_GRADE = 11;
const { R21, R22, R30, R33 } = RankTid;

/**
 * Reads every ranking of the game. The server keeps them: `args` names a season or an activity where a ranking has
 * several lists.
 */
@regClassNameSign('ModelRank')
export class ModelRank extends BaseModel {
  /** So many entries, from the one at `offset` on; empty when the server refuses. */
  async getRankInfo(
    rankTid: RankTid,
    offset: number,
    limit: number,
    args?: number,
  ): Promise<Rec<'RankRecord'>[]> {
    const reply = await this.sendRankInfo(rankTid, offset, limit, args);
    return (reply?.code === 0 && reply.sMsg?.players) || [];
  }

  /** The player's own entry, with place 0 while he has none. */
  async getRankPly(rankTid: RankTid, args?: number): Promise<Rec<'RankRecord'> | undefined> {
    const { code, sMsg } = await this.sendRankPly(rankTid, args);
    return code === 0 ? (sMsg?.player ?? undefined) : undefined;
  }

  /** As `getRankInfo`, with who each one is. */
  async getRankPlayerInfos(
    rankTid: RankTid,
    offset: number,
    limit: number,
    args?: number,
  ): Promise<RankedRow[]> {
    const records = await this.getRankInfo(rankTid, offset, limit, args);
    if (records.length === 0) return [];
    const ids = records.map(({ playerId }) => playerId);
    const { MArmy, MPInfo } = GameModel.inst;
    if (isOfGuilds(rankTid)) {
      await MArmy.sendBrief(ids);
      return records.map((record) => ({ ...rowOf(record), armyIntro: guildOf(record.playerId) }));
    }
    const intros: Map<number, RankedIntro> = await MPInfo.loadPlayerIntros(ids);
    if (rankTid === R21 || rankTid === R33) await nameGuilds([...intros.values()]);
    return records.map((record) => {
      const playerIntro = intros.get(record.playerId) ?? null;
      return {
        RankPlayer: record,
        playerIntro,
        armyIntro: rankTid === R33 && playerIntro ? guildOf(playerIntro.armyId) : null,
        gradeData: gradeOf(rankTid, playerIntro, record),
      };
    });
  }

  /** The player's own row; null when the server gives none. */
  async getMyRankPlayerInfo(rankTid: RankTid, args?: number): Promise<RankedRow | null> {
    const record = await this.getRankPly(rankTid, args);
    if (!record) return null;
    const row = rowOf(record);
    if (isOfCamps(rankTid)) return row;
    const { MArmy, MPInfo, MRole } = GameModel.inst;
    if (isOfGuilds(rankTid)) {
      await MArmy.sendBrief([record.playerId]);
      return { ...row, armyIntro: guildOf(record.playerId) };
    }
    const playerIntro: RankedIntro | undefined = await MPInfo.getPlayerIntro(MRole.playerId);
    if (!playerIntro) return row;
    if (playerIntro.armyId > 0) await MArmy.sendBrief([playerIntro.armyId]);
    const armyIntro = guildOf(playerIntro.armyId);
    playerIntro.armyTag = armyIntro?.flag;
    playerIntro.armyName = armyIntro?.name;
    return { ...row, playerIntro, armyIntro, gradeData: gradeOf(rankTid, playerIntro, record) };
  }

  /** Asks for no more than the ranking shows, and not at all behind its end. */
  sendRankInfo(
    rankTid: RankTid,
    offset: number,
    limit: number,
    args?: number,
  ): Promise<Reply<PSC.RankInfo>> | undefined {
    const rest = (this.getRankRawData(rankTid)?.show ?? Infinity) - offset;
    if (rest <= 0) return undefined;
    return GameMgr.inst.sendMsgToServer(PSC.RankInfo, {
      rankTid,
      offset,
      limit: Math.min(limit, rest),
      args,
    });
  }

  sendRankPly(rankTid: RankTid, args?: number): Promise<Reply<PSC.RankPly>> {
    return GameMgr.inst.sendMsgToServer(PSC.RankPly, { rankTid, args });
  }

  getRankRawData(rankTid: RankTid): RankRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Rank)?.get(rankTid);
  }

  /** The line that tells a value, which goes into its slot. */
  getRandDesInfo(rankTid: RankTid): string {
    return textOf(this.getRankRawData(rankTid)?.rankDec);
  }

  /** What stands over the values. */
  getRankDesTitle(rankTid: RankTid): string {
    return textOf(this.getRankRawData(rankTid)?.rankDec2);
  }

  /** What stands over those who are ranked. */
  getRankerDesTitle(rankTid: RankTid): string {
    if (isOfGuilds(rankTid)) return TextLanguage.getText(Strings.s2430015);
    return TextLanguage.getText(isOfCamps(rankTid) ? Strings.s3191045 : Strings.s2430014);
  }

  isHasIcon(rankTid: RankTid): boolean {
    return this.getRankRawData(rankTid)?.icon != null;
  }

  /** The sign of the people whose heroes are counted, "" without one. */
  getUrl(rankTid: RankTid): string {
    const country = COUNTRIES[rankTid];
    return country === undefined ? '' : format(PathDefine.heroCountry, country);
  }
}

const textOf = (id: number | string | undefined): string =>
  id === undefined ? '' : TextLanguage.getText(Number(id));

const rowOf = (record: Rec<'RankRecord'>): RankedRow => ({
  RankPlayer: record,
  playerIntro: null,
  armyIntro: null,
  gradeData: null,
});

const guildOf = (armyId: number): Rec<'ArmyIntro'> | null => GameModel.inst.MArmy.getIntro(armyId) ?? null;

async function nameGuilds(intros: readonly RankedIntro[]): Promise<void> {
  await GameModel.inst.MArmy.sendBrief(
    [...new Set(intros.map(({ armyId }) => armyId))].filter((id) => id > 0),
  );
  for (const intro of intros) {
    const guild = guildOf(intro.armyId);
    if (guild) Object.assign(intro, { armyTag: guild.flag, armyName: guild.name });
  }
}

function gradeOf(rankTid: RankTid, intro: RankedIntro | null, { v1 }: Rec<'RankRecord'>): GradeData | null {
  if (intro === null) return null;
  const { MArenaPeak, MArenaMerge } = GameModel.inst;
  if (rankTid === R21 || rankTid === R22) {
    const both = intro.apGrade ?? FIRST_GRADE;
    const [grade, lv] = [Math.floor(both / 10), both % 10];
    return {
      grade,
      lv,
      gradeUrl: MArenaPeak.getGradeBgUrl(grade),
      lvUrl: MArenaPeak.getLevelUrl(grade, lv),
      showData: { msgId: SysDefine.ArenaPeakShowGradeEntity },
    };
  }
  if (rankTid !== R30) return null;
  const grade = MArenaMerge.logicGrade(v1);
  return {
    grade,
    lv: 0,
    gradeUrl: MArenaMerge.getGradeIcon(grade),
    lvUrl: '',
    showData: { msgId: SysDefine.ArenaMergeShowGradeEntity },
  };
}
