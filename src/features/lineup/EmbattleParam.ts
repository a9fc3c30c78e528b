import type { TeamType } from '../../base/Define';
import type { SceneNode } from '../../engine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { MainMode } from './EmbattleDefine';
import type { Team } from './ModelEmbattle';

/** Undefined or null for an empty place. */
export type Card = AssetInfo | null | undefined;

/** One of several enemy teams. */
export interface EnemyTeam {
  team: readonly Card[];
  /** Hero ids; by default those of the cards. */
  ids?: readonly number[];
  power: number;
}

/** Parameter of the line-up screen, shared with its tabs. */
export interface EmbattleParam {
  mode?: MainMode;
  /** System and type of the teams to edit. */
  sysId?: number;
  ttype?: TeamType;
  /** Index of the team on show. */
  tIdx?: number;
  teamKey?: string | null;
  title?: string;

  defTeam?: readonly Card[];
  defIds?: readonly number[];
  defPower?: number;
  defName?: string;
  /** Called when a place of the enemy team is tapped. */
  defSelector?: (tIdx: number, slot: number) => void;
  /** The enemy of each team, if there are several. */
  tIdxDefs?: readonly EnemyTeam[];

  /** Ids of the buffs; the second list has the target of each buff. */
  defBuffIds?: readonly number[];
  defServerBuffIds?: readonly number[];
  selfBuffIds?: readonly number[];
  selfServerBuffIds?: readonly number[];
  selfName?: string;

  /** Heroes to choose from; by default all that the player owns. */
  allHeros?: AssetInfo[];
  /** Returns false to refuse a hero. */
  upCondition?: (team: Team, eid: number, slot: number, tIdx: number, showTip: boolean) => boolean;
  /** Draws more on a place of the player's team. */
  exSelfRenderer?: (tIdx: number, node: SceneNode, slot: number, team: Team) => void;

  /** System whose battles the player may choose to skip; without it the switch is hidden. */
  skipDuelSysId?: number;
  startBtnTxt?: string;
  /** Called after saving; returns true to close the screen. */
  onClickStart?: (skip: boolean) => unknown;
  /** Only the team on show can be edited. */
  editSingle?: boolean;
  /** Only for members of a guild: closes the screen when the player leaves the guild. */
  isForMembers?: boolean;
}
