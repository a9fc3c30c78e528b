import { LOG } from '../../base/LOG';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { MergeArenaMapRow } from '../../base/tables';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import type { DuelSideData } from '../../battle/engine/defs/DuelReport';
import { type HeroPropertyRecord, HeroUtil } from '../../battle/engine/formulas/HeroUtil';
import { RefDataMgr } from '../../config/RefDataMgr';
import { GameModel } from '../../models/GameModel';
import type { Resp } from '../../net/schema/fields';
import type { DuelInput } from '../../battle/DuelViewParam';
import { boardOf, ownSide, recordsOf } from './duelParams';

type Match = Resp<'CompArenaMatchSuc'>;

export const arenaMergeMap = (levelId: number): MergeArenaMapRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.mergeArenaMap, 'levelID')?.get(levelId);

const parse = (text: string | null | undefined) => JSON.parse(text || '[]');

/** A round of a match in which two players play the same board; null when the data can't be read. */
export function arenaMergeFight(match: Match): DuelInput | null {
  try {
    return build(match);
  } catch (error) {
    LOG.E('a match of the merged arena cannot be opened', error);
    return null;
  }
}

/** The heroes with whom the match began. One that the player no longer has gets the properties of a new hero. */
function fightersOf(own: Match['own']): HeroPropertyRecord[] {
  const { MEmbattle, MHeroPower } = GameModel.inst;
  if (!own?.length) return recordsOf(MEmbattle.getAtkTeam(SysDefine.S101));
  return own.map(({ hids: [id = 0, lv = 1, eid = 0] }) => MHeroPower.getPropData(eid) ?? { id, lv });
}

function build({ heros, own, xround, atk, def }: Match): DuelInput {
  const { roundId, mapId, seeds, stepData, heros: pieces, mapSetting, tsp } = xround!;
  const row = arenaMergeMap(mapId)!;
  const fighters = fightersOf(own);
  const rivals = heros.map(({ hids: [id = 0, lv = 1] }) => ({ id, lv }));
  const families = fighters.map(({ id }) => id);
  const board = boardOf(families, seeds)
    .setDuelType(BattleStyle.arenaMerge)
    .setProcess(parse(stepData))
    .setMapHero(parse(pieces))
    .setMapSetting(parse(mapSetting))
    .setShowTime(tsp)
    .setMapId(row.h2)
    .setStep(Math.max(0, row.ae[roundId - 1] ?? 0));
  const rivalData = rivals.map(({ id, lv }, i) => [
    i + 1,
    { family: id, skill: HeroUtil.getHeroSkillAry({ id, lv }, false) },
  ]);
  const duelParams = {
    battleType: BattleStyle.arenaMerge,
    randomSeed: [],
    mapId: row.r,
    eid: 0,
    atkData: { ...ownSide(fighters), playerData: {} as DuelSideData['playerData'] },
    defData: {
      heroProperty: {},
      battleInfomation: [],
      heroData: Object.fromEntries(rivalData),
      playerData: { name: def?.base?.name } as DuelSideData['playerData'],
    },
  };
  return {
    duelParams,
    xiaoData: board.toData(),
    customData: { atk, def, rount: roundId, ememyHeroId: rivals.map(({ id }) => id * 1000 + 1) },
    replay: false,
  };
}
