import type { TeamType } from '../../base/Define';
import type { SceneNode } from '../../engine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { MainMode } from './EmbattleDefine';
import type { Team } from './ModelEmbattle';

/** Nothing for an empty place. */
export type Card = AssetInfo | null | undefined;

/** One of several enemies. */
export interface EnemyTeam {
  team: readonly Card[];
  /** Their families; those of the cards unless given. */
  ids?: readonly number[];
  power: number;
}

/** What the line-up screen is opened with; it and its tabs share the record. */
export interface EmbattleParam {
  mode?: MainMode;
  /** Whose teams are edited. */
  sysId?: number;
  ttype?: TeamType;
  /** The one that is shown. */
  tIdx?: number;
  teamKey?: string | null;
  title?: string;

  defTeam?: readonly Card[];
  defIds?: readonly number[];
  defPower?: number;
  defName?: string;
  /** A tap on a place of the enemy. */
  defSelector?: (tIdx: number, slot: number) => void;
  /** For several teams: who faces each of them. */
  tIdxDefs?: readonly EnemyTeam[];

  /** Buffs, and by the same place whom each reaches. */
  defBuffIds?: readonly number[];
  defServerBuffIds?: readonly number[];
  selfBuffIds?: readonly number[];
  selfServerBuffIds?: readonly number[];
  selfName?: string;

  /** Who may be chosen; all that the player owns unless given. */
  allHeros?: AssetInfo[];
  /** False refuses a hero. */
  upCondition?: (team: Team, eid: number, slot: number, tIdx: number, showTip: boolean) => boolean;
  /** Draws more on a place of the player's team. */
  exSelfRenderer?: (tIdx: number, node: SceneNode, slot: number, team: Team) => void;

  /** Offers to skip the battles of that system. */
  skipDuelSysId?: number;
  startBtnTxt?: string;
  /** True lets the screen close. */
  onClickStart?: (skip: boolean) => unknown;
  /** Only the shown team is edited. */
  editSingle?: boolean;
  /** Only members of a guild may start: the screen closes when the player is none any more. */
  isForMembers?: boolean;
}
