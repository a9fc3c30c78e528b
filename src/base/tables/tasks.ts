import type { Asset, AssetName, TextId, UnreadRow, Value } from './words';

/** Tables of tasks, missions and reward books. */
declare module './index' {
  interface Tables {
    LTE: LTERow;
    DayTask: DayTaskRow;
    WeekTask: WeekTaskRow;
    AchieveTask: AchieveTaskRow;
    AchieveLv: AchieveLvRow;
    shareTask: WeekTaskRow;
    sharePost: WeekTaskRow;
    shareWar: WeekTaskRow;
    ChickPlay: ChickPlayRow;

    SevenReward: SevenRewardRow;
    Task7d: Task7dRow;
    Task7dScore: Task7dScoreRow;

    OfferTask: OfferTaskRow;
    OfferParm: OfferParmRow;
    OfferReward: OfferRewardRow;

    Honour: HonourRow;
    Hardworking: HonourRow;
    GuardWorking: HonourRow;
    MazeWorking: HonourRow;
    GloryParam: GloryParamRow;
    holidayOrder: HolidayOrderRow;
    holidayOrderParam: UnreadRow;
    holidayOrderSum: HolidayOrderSumRow;
    LoginBookReward: LoginBookRewardRow;
    LoginBookParm: LoginBookParmRow;
  }
}

export interface LTERow {
  des: TextId;
  goto: number[]; // first: way id; last: not read
  id: number;
}

export interface DayTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
  hang_reward?: Asset[];
}

export interface WeekTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
}

export interface AchieveTaskRow {
  id: number;
  target: number[];
  reward: Asset[];
  sort: number;
  group: number;
}

export interface AchieveLvRow {
  id: number;
  exp: number;
  name: TextId;
  des: TextId;
  icon: AssetName;
  reward: Asset[];
  resoure: AssetName;
  sise: number;
  randomAct: AssetName[];
}

export interface ChickPlayRow {
  id: number;
  joyful: number;
  reward: Asset[];
  item: Asset[];
}

export interface SevenRewardRow {
  reward: Asset[];
}

export interface Task7dRow {
  id: number;
  day: number;
  target: number[];
  reward: Asset[];
  shop?: [offered: Asset, price: Asset]; // only in the first row of a day
}

export interface Task7dScoreRow {
  id: number;
  reward: Asset[];
}

export interface OfferTaskRow {
  star: number;
  time: number;
  heroNum: number;
  heroStar: number[];
}

export interface OfferParmRow {
  id: number;
  firstNum: number;
  addOffer: Asset[][];
  refresh: Asset;
  finish: [hours: number, diamonds: number][]; // five entries
}

export interface OfferRewardRow {
  id: number;
  name: TextId;
  decs: TextId;
}

export interface HonourRow {
  id: number;
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface GloryParamRow {
  id: number;
  chargeId: number;
  integralCost: [pointsPerBundle: number, diamondsPerBundle: number];
  show: Asset[];
  allReward: number;
}

export interface HolidayOrderRow {
  id: number;
  rewardconfig: number;
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface HolidayOrderSumRow {
  act: number;
  rewardConfig: number;
  integral: [kind: number, subId: number];
  integralCost: [pointsPerBundle: number, diamondsPerBundle: number];
  chargeID: number;
  PayName: TextId;
  text: AssetName;
  show: Asset[];
  allReward: number;
  bright: AssetName;
  dark: AssetName;
  banner: AssetName;
  borderTop: AssetName;
  borderBot: AssetName;
  dectext: TextId;
  getParam: number[];
  name: TextId;
  Icon: AssetName;
}

export interface LoginBookRewardRow {
  roleLevel: number;
  reward: Asset;
  moreReward: Asset[];
}

export interface LoginBookParmRow {
  id: number;
  Param: Value; // by row: 1, 4 number; 3 [kind, sub id]; 5 asset[]; 9, 18 text id; 11, 12, 14, 15, 16, 17 string
}
