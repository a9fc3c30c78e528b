/*
 * Puts together what a board fight needs to open: the two sides for the battle, and the board with
 * its seeds, heroes and tool skills. The pass gives the map and the enemies, while the heroes'
 * level and stars are read from the hero model at the moment of the call. The campaign's own
 * variant fills in the battle style and the team set up for it, and leaves the pass and the seeds
 * to the caller.
 */
import { LOG } from '../base/LOG';
import { SysDefine } from '../base/SysDefine';
import type { BattleEntry } from '../base/tables';
import { heroSide, monsterSide } from '../battle/engine/formulas/battleSides';
import { BattleStyle } from '../battle/engine/defs/DuelEnums';
import type { BattleDocument } from '../battle/BattleDocument';
import type { DuelViewParam } from '../battle/DuelViewParam';
import { getRawBattleData, getXiaoToolSkill, XiaoInitData } from '../match3/board/XTool';
import { GameModel } from '../models/GameModel';

/** What opens a fight on a board. */
export type BoardFight = DuelViewParam & { duelParams: BattleDocument };

/** A fight against the enemies of a pass, with the heroes as they are now. */
export function passFight(
  battleType: BattleStyle,
  passId: number,
  team: readonly number[],
  seeds: readonly number[],
): BoardFight {
  const { MHero, MRole } = GameModel.inst;
  const entry = getRawBattleData(battleType, passId) as BattleEntry;
  // Places in the team without a hero hold no positive eid and are left out: [12, 0, 15] becomes
  // [12, 15].
  const eids = team.filter((eid) => eid > 0);
  const heroes = eids.map((eid) => ({
    id: MHero.getHeroId(eid),
    lv: MHero.getHeroLv(eid),
    star: MHero.getHeroStar(eid),
  }));
  // The enemies come from the first entry of the pass's ad list alone.
  const duelParams = {
    battleType,
    randomSeed: [],
    mapId: entry.r,
    eid: 0,
    atkData: heroSide(heroes),
    defData: monsterSide(entry.ad[0]!),
  };
  LOG.L(duelParams);
  // The board gets the hero ids in the same order as the attacking side, so both must be built
  // from the one filtered list. The seeds are copied because the caller's array is read-only.
  const xiaoData = new XiaoInitData()
    .setRawParams(battleType, passId)
    .setHeroId(heroes.map(({ id }) => id))
    .setSeeds([...seeds])
    .setToolSkill(getXiaoToolSkill(MRole.playerXweapons))
    .toData();
  // The pass id travels along as customData, for whoever opens the fight.
  return { duelParams, xiaoData, customData: passId, replay: false };
}

/** The next fight of the campaign. */
export const campaignFight = (passId: number, seeds: readonly number[]): BoardFight =>
  passFight(BattleStyle.defalut, passId, GameModel.inst.MEmbattle.getAtkTeam(SysDefine.S3), seeds);
