import { SysDefine } from '../../base/SysDefine';
import type { GodWarRewardRow } from '../../base/tables';
import { ShopType } from '../commerce/ShopDefine';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { GameModel } from '../../models/GameModel';
import { PlayerLookParm } from '../player/PlayerLookParm';
import { GodWarDefine } from './GodWarDefine';
import { GodWarHelper } from './GodWarHelper';
import type { GodWarModel, GodWarPlace } from './GodWarModel';
import { posToRank } from './rules/positions';

/** Everything in which the screens of the two god wars differ. */
export interface GodWarSide {
  sysId: number;
  model(): GodWarModel;
  rewardOf(rank: number): GodWarRewardRow | undefined;
  /** A place as it was in the match that the player guessed. */
  guessedPlace(guessed: number, pos: number): GodWarPlace | undefined;
  /** Which team the players' cards show; `showsServer`: whether lists name the players' servers. */
  look: PlayerLookParm;
  showsServer: boolean;
  shop: ShopType;
  /** The client message that closes all screens of the war. */
  close: MsgDefine;
  screens: Readonly<Record<'ready' | 'fight' | 'display' | 'guess' | 'record', number>>;
  /** Teams can be changed only before the round that leads to this number of places. */
  editRank: number;
  reds: Readonly<Record<'tab' | 'guess', 'godWarFightTab{0}' | 'godWarGuess{0}{1}' | CrossRed>>;
}
type CrossRed = 'godWarCrossFightTab{0}' | 'godWarCrossGuess{0}{1}';

export const LOCAL_WAR: GodWarSide = {
  sysId: SysDefine.S57,
  model: () => GameModel.inst.MGodWar,
  rewardOf: GodWarHelper.getRewardCfg,
  guessedPlace: (_guessed, pos) => GameModel.inst.MGodWar.getPosMap(pos),
  look: PlayerLookParm.GodWar,
  showsServer: false,
  shop: ShopType.GodWarShop,
  close: MsgDefine.closeGodWar,
  screens: {
    ready: SysDefine.GodWarReady,
    fight: SysDefine.GodWarFight,
    display: SysDefine.GodWarDisplay,
    guess: SysDefine.GodWarGuess,
    record: SysDefine.GodWarRecord,
  },
  editRank: GodWarDefine.EditTeamRank,
  reds: { tab: 'godWarFightTab{0}', guess: 'godWarGuess{0}{1}' },
};

export const CROSS_WAR: GodWarSide = {
  sysId: SysDefine.S99,
  model: () => GameModel.inst.MGodWarCross,
  rewardOf: GodWarHelper.getCrossRewardCfg,
  /** The final places the players anew, so the results of the groups are kept separately. */
  guessedPlace(guessed, pos) {
    const { MGodWarCross } = GameModel.inst;
    const isInGroup = MGodWarCross.isRandomMap() && posToRank(guessed) > GodWarDefine.CrossRandomRank;
    return isInGroup ? MGodWarCross.getGroupPosMap(pos) : MGodWarCross.getPosMap(pos);
  },
  look: PlayerLookParm.GodWarCross,
  showsServer: true,
  shop: ShopType.GodWarCrossShop,
  close: MsgDefine.closeGodWarCross,
  screens: {
    ready: SysDefine.GodWarCrossReady,
    fight: SysDefine.GodWarCrossFight,
    display: SysDefine.GodWarCrossDisplay,
    guess: SysDefine.GodWarCrossGuess,
    record: SysDefine.GodWarCrossRecord,
  },
  editRank: GodWarDefine.CrossEditTeamRank,
  reds: { tab: 'godWarCrossFightTab{0}', guess: 'godWarCrossGuess{0}{1}' },
};
