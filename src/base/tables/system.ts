import type { AssetName, PassId, Point, TextId, UnreadRow, Value } from './words';

declare module './index' {
  interface Tables {
    SystemOpen: SystemOpenRow;
    SystemOps: SystemOpsRow;
    AchieveWay: AchieveWayRow;
    music: MusicRow;
    EntityAnim: EntityAnimRow;
    EntityAnimType: EntityAnimTypeRow;
    LoadingJson: LoadingJsonRow;
    LanguageText: string;
    ServerList: UnreadRow;
    Help: UnreadRow;
  }
}

export interface SystemOpenRow {
  system: number;
  system_name: TextId;
  Role_level: number;
  pass: PassId;
  icon: AssetName;
  advance: number;
  mwIcon: AssetName;
}

export interface SystemOpsRow {
  area: number;
  sort: number;
  system: number;
}

export interface AchieveWayRow {
  wayId: number;
  gotoUi: number;
  parm: Value; // parameter of the opened screen
  icon: AssetName;
  name: TextId;
}

export interface MusicRow {
  id: number;
  loopBgm: AssetName;
  delayBgm: AssetName[];
  environmentBgm: AssetName;
}

export interface EntityAnimRow {
  id: number;
  params: number[][];
}

export interface EntityAnimTypeRow {
  id: number;
  animType: number;
  startParams: Point | number; // scale or opacity
  endParams: Point | number; // scale or opacity
  time: number;
  easing: string;
}

export interface LoadingJsonRow {
  title: TextId;
}
