import type { ASSET } from '../../base/ASSET';
import type { Asset, BattleEntry, PassId } from '../../base/tables';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { boardProperty } from '../../battle/engine/formulas/battleSides';
import { getRawBattleData } from '../../match3/board/XTool';
import { GameModel } from '../../models/GameModel';
import { arenaMergeFight, arenaMergeMap } from './arenaMergeFight';
import { abyssFight, bossBoard, campaignFight, recordsOf, ruinBoard, towerFight } from './duelParams';
import { idleOutput } from './rules/idleTime';

/** Builds the parameters for `DuelView`, one method for each kind of battle with a board. */
export class MLineHelper {
  static getMLineDuelParmas = campaignFight;
  static getAbyssDuelParmas = abyssFight;
  static getBraveTowerDuelParams = towerFight;
  static getArenaMergeDuelParmas = arenaMergeFight;
  static getXiaoWitBattle = bossBoard;
  static getXiaoRuinExplorers = ruinBoard;

  static getArenaMergeCfg = arenaMergeMap;

  static getMLineBattleCfg(pass: PassId): BattleEntry | undefined {
    return getRawBattleData(BattleStyle.defalut, pass);
  }

  static getAbyssBattleCfg(pass: PassId): BattleEntry | undefined {
    return getRawBattleData(BattleStyle.abyss, pass);
  }

  /** The battle properties of heroes, by their family; null without heroes. */
  static getEmbattleHeroParams(eids?: readonly number[] | null): Record<number, number[]> | null {
    if (!eids?.length) return null;
    return Object.fromEntries(recordsOf(eids).map((hero) => [hero.id, boardProperty(hero)]));
  }

  /** How much of one kind the player's last pass gives in a number of idle seconds; empty when it gives none. */
  static getHandUpRewards(kind: ASSET, seconds: number): Asset | [] {
    const rewards = idleOutput(GameModel.inst.MMLine.getLowPassedId(), seconds);
    return rewards.find(([proId]) => proId === kind) ?? [];
  }
}
