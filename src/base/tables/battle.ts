import type { Point, TextId, UnreadRow } from './words';

declare module './index' {
  interface Tables {
    MAP_INFOMATION: MapAreaRow;
    MAP_HEROLESS: HeroPositionRow;
    MAP_HEROMORE: HeroPositionRow;
    MapHeroSx: HeroPositionRow;
    MASTER_SKELETON: UnreadRow;
    DuelOther: DuelOtherRow;
    DuelSetting: DuelSettingRow;
    dialogue: DialogueRow;
  }
}

export interface MapAreaRow {
  id: number;
  atkPos: Point[];
  defPos: Point[];
}

export interface HeroPositionRow {
  id: number;
  data: Point[][]; // by grade digit
}

export interface DuelOtherRow {
  id: number;
  dScaleChangeHeroNums: number[];
  pveAssistOverPos: number[][];
  pveAssistStartPos: number[][];
  pveAssistMoveTime: number;
  pveSpeedUp: number[];
  pvpSpeedUp: number[];
  xiaoNodeScale: number[];
  xScaleChangeHeroNums: number[];
  pveBgOffSets: number[];
  pveBgScale: number[];
  pveStopCom: string[][];
  xiaoCameraSpeed: number;
  pveQuickBgSpeed: number;
  pveQuickBgCom: [backgroundNode: string, animationState: string][];
  pveQuickDefOffset: number[];
  pveQuickAtkOffset: number[];
  pveQuickAtkRun: number[];
  pveQuickDefRun: number[];
  pveAtkBackRunTime: number;
  pveRunTime: number;
  pveAwaitBackRunTime: number;
  pveAwaitYanWuTime: number;
  pvpskelScale1: number[][]; // by quality - 1, then by side
  bossScale: number[];
  pveskelScale1: number[];
  pveskelScale2: number[];
  pveskelScale3: number[];
  pveskelScale4: number[];
  pveskelScale5: number[];
  /**
   * The scales of the units by quality - 1. The more units a fight has, the smaller they are: column 1 holds from the
   * first number in `dScaleChangeHeroNums` on, column 2 from the second, and so on.
   */
  [column: `pveBattleSkelScale${number}`]: number[];
  pveAssistSkelScale: number;
  pvpDefHeroScale: number[];
  pvpHeroMoveTime: number;
  pvpHeroMoveBackTime: number;
}

export interface DuelSettingRow {
  battle: number;
  skip_pass: number;
  llt_floor: number;
  skip_vip: number;
  speedup_on: number;
  speedup_pass: number[];
  speedup_vip: number[];
}

export interface DialogueRow {
  id: number;
  systemId: number[];
  chapterId: number;
  target: number;
  vsAB: number;
  targetNum: number;
  dialogueA: ([text: TextId] | [1, text: TextId])[];
}
