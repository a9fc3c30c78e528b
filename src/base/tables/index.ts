/*
 * What the configuration tables hold, a file for each feature or a few small ones. Each begins with its tables' names.
 * Types only: nothing here reaches a bundle.
 */
import type { Ref } from '../Ref';
import type { ActivityTables } from './activity';
import type { ArenaTables } from './arena';
import type { BattleTables } from './battle';
import type { BoardTables } from './board';
import type { BraveTowerTables } from './braveTower';
import type { CampTables } from './camp';
import type { CampaignTables } from './campaign';
import type { CarnivalTables } from './carnival';
import type { ChargeTables } from './charge';
import type { CityWarTables } from './cityWar';
import type { ConfigTables } from './config';
import type { DrawsTables } from './draws';
import type { EggLeagueTables } from './eggLeague';
import type { EquipmentTables } from './equipment';
import type { FriendsTables } from './friends';
import type { GodWarTables } from './godWar';
import type { GuideTables } from './guide';
import type { GuildTables } from './guild';
import type { HeroTables } from './hero';
import type { IslandTables } from './island';
import type { ItemTables } from './item';
import type { MazeTables } from './maze';
import type { PagodaTables } from './pagoda';
import type { PetTables } from './pet';
import type { RanksTables } from './ranks';
import type { RecruitTables } from './recruit';
import type { RuinsTables } from './ruins';
import type { ShopTables } from './shop';
import type { SkillTables } from './skill';
import type { SystemTables } from './system';
import type { TaskTables } from './task';
import type { TerritoryWarTables } from './territoryWar';
import type { WitBattleTables } from './witBattle';
import type { Value } from './words';

export type * from './activity';
export type * from './arena';
export type * from './battle';
export type * from './board';
export type * from './braveTower';
export type * from './camp';
export type * from './campaign';
export type * from './carnival';
export type * from './charge';
export type * from './cityWar';
export type * from './config';
export type * from './draws';
export type * from './eggLeague';
export type * from './equipment';
export type * from './friends';
export type * from './godWar';
export type * from './guide';
export type * from './guild';
export type * from './hero';
export type * from './island';
export type * from './item';
export type * from './maze';
export type * from './pagoda';
export type * from './pet';
export type * from './ranks';
export type * from './recruit';
export type * from './ruins';
export type * from './shop';
export type * from './skill';
export type * from './system';
export type * from './task';
export type * from './territoryWar';
export type * from './witBattle';
export type * from './words';

/** From a table's name to its row; for the few tables that are one record, to that record. */
export interface Tables
  extends
    ActivityTables,
    ArenaTables,
    BattleTables,
    BoardTables,
    BraveTowerTables,
    CampTables,
    CampaignTables,
    CarnivalTables,
    ChargeTables,
    CityWarTables,
    ConfigTables,
    DrawsTables,
    EggLeagueTables,
    EquipmentTables,
    FriendsTables,
    GodWarTables,
    GuideTables,
    GuildTables,
    HeroTables,
    IslandTables,
    ItemTables,
    MazeTables,
    PagodaTables,
    PetTables,
    RanksTables,
    RecruitTables,
    RuinsTables,
    ShopTables,
    SkillTables,
    SystemTables,
    TaskTables,
    TerritoryWarTables,
    WitBattleTables {}

type TableName = keyof Tables;
type RecordTable = 'WeaponRate' | 'CampParm' | 'WarParma' | 'LanguageText';
type HeaderRowTable =
  | 'SKILL_RAW'
  | 'ChapAttr'
  | 'EquipAttr'
  | 'OtherAttr'
  | 'TowerAttr'
  | 'StoneAttr'
  | 'WeaponAttr'
  | 'CampAttr'
  | 'ArenaAttr'
  | 'ArmyAttr'
  | 'BeastsLoftAttr'
  | 'BeastIslandAttr'
  | 'collegeAttr'
  | 'mergeArenaAttr'
  | 'braveTowerAttr'
  | 'medicinalPowderAttr';

/** The path of a table. */
export type RefPath = (typeof Ref)[TableName];
type NameOf<P extends RefPath> = { [N in TableName]: (typeof Ref)[N] extends P ? N : never }[TableName];

/** A row of the table at a path. */
export type RowOf<P extends RefPath> = Tables[NameOf<P>];

/** A table as it is stored: its rows, a header and value lists, or one record. */
export type TableData<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends HeaderRowTable
      ? [columns: string[], ...rows: Value[][]]
      : RowOf<P>[];

/** A table by the value of its key field; `item` has a second map by sub id below each kind. */
export type TableDic<P extends RefPath> =
  NameOf<P> extends RecordTable
    ? RowOf<P>
    : NameOf<P> extends 'item'
      ? Map<number, Map<number, RowOf<P>>>
      : Map<number, RowOf<P>>;
