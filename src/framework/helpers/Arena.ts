import { RefDataMgr } from '../../config/RefDataMgr';
import { TeamType } from '../../base/Define';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';
import { GameMgr } from '../hub/GameMgr';
import { Hero } from '../../items/builders';
import { serverMoment, serverWeekday } from './serverMoment';

/** Rows of the arena's parameters. */
const BASE_SCORE = 3;
const SCORE_FACTOR = 4;
const SCORE_BONUS = 5;
const LEAST_SCORE = 15;
const FREE_FIGHTS = 16;
const MOST_SCORE = 19;

const SEASON_DAYS = 14;
const SETTLE_HOUR = 22;

const parm = <T>(row: number): T | undefined =>
  RefDataMgr.inst.getRefDic(Ref.ArenaConfig, 'Id')?.get(row)?.parm as T | undefined;

/** When the season ends: the evening of its second Sunday, in milliseconds. */
export function getSettleTime(): number {
  const start = GameModel.inst.MArena.season * 1000;
  return serverMoment(start, SETTLE_HOUR, SEASON_DAYS - serverWeekday(start));
}

export const getDailyFreeCnt = (): number => parm<number>(FREE_FIGHTS) ?? 0;

/** What a victory over a rival brings; he stands at the place `index` of the list, and `key` finds the bonus. */
export function getWinScore(ownScore: number, index: number, rivalScore: number, key: number): number {
  const bonuses = parm<[key: number, score: number][]>(SCORE_BONUS) ?? [];
  const bonus = bonuses.find(([first]) => first === key)?.[1] ?? 0;
  const least = parm<number[]>(LEAST_SCORE)?.[index] ?? 1;
  const factor = parm<number>(SCORE_FACTOR) ?? 0;
  const score = (parm<number>(BASE_SCORE) ?? 0) + (rivalScore - ownScore) * factor + bonus;
  const most = parm<number[]>(MOST_SCORE)?.[index] ?? Infinity;
  return Math.min(Math.floor(Math.max(least, score)), most);
}

/** Opens the line-up against a rival and, once the player starts, challenges him. */
export async function challengePlayer(playerId: number, pos: number): Promise<void> {
  const { MPInfo, MArena } = GameModel.inst;
  const rival = (await MPInfo.loadPlayerIntros([playerId])).get(playerId);
  const { code, sMsg } = await MArena.sendGetRivalTeam(playerId);
  if (code !== 0) return;
  const heros = sMsg?.heros ?? [];
  const team = (sMsg?.team ?? []).flatMap((eid) => heros.find((hero) => hero.eid === eid) ?? []);
  const name = rival?.name ?? '';
  await GameMgr.inst.sendMsgToCreater(SysDefine.EmbattleMain, {
    sysId: SysDefine.S25,
    ttype: TeamType.Atk,
    title: name,
    defName: name,
    defTeam: team.map(({ id, lv, star }) => Hero.genCardDetailCustom(id, lv, star)),
    defPower: rival?.arenaPower ?? 0,
    skipDuelSysId: SysDefine.S25,
    onClickStart: (skips: boolean) => {
      void MArena.sendArenaChallenge(playerId, pos, skips);
      return true;
    },
  });
}
