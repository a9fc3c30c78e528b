/*
 * Adds its table names to the index's `Tables` by module augmentation, so that `RowOf` can lead
 * from a table's path to the row type declared here. The rows differ in what they grant and on
 * what terms, but many of them have a `chargeId` column in common with `ChargeRow`. Since these
 * are types alone, nothing checks the loaded data against them: a column typed wrongly here
 * compiles and only shows when its value is used.
 */
import type { TeHuiType } from '../Define';
import type { Asset, AssetName, TextId, Value } from './words';

/** Tables of recharges, VIP, offers, funds and gifts. */
declare module './index' {
  // `RowOf` reaches only names that are also keys of `Ref`, so a name with another spelling or
  // capitalisation compiles here but has no path.
  interface Tables {
    Charge: ChargeRow;
    Diamond: DiamondRow;
    CoinFinger: CoinFingerRow;
    TeQuan: TeQuanRow;
    VIP: VIPRow;

    FirstCharge: FirstChargeRow;
    /**
     * Has the row type of `FirstCharge`, so a column changed for one table changes for both.
     */
    Tyro: FirstChargeRow;
    FirstCharge6: FirstCharge6Row;
    CfgDailyCharge: CfgDailyChargeRow;
    CfgDailyChargeConfig: CfgDailyChargeConfigRow;
    CfgCharge18: CfgCharge18Row;
    TeHui: TeHuiRow;
    ActCustomized: ActCustomizedRow;
    ActDrecharge: ActDrechargeRow;

    Fund: FundRow;
    GrowFund: GrowFundRow;
    StrongFund: TowerFundRow;
    TowerFund: TowerFundRow;
    ArchipelagoFund: ArchipelagoFundRow;

    pGift: PGiftRow;
    LostGift: LostGiftRow;
    cfgTimelimitedgift: CfgTimelimitedgiftRow;
  }
}

export interface ChargeRow {
  chargeId: number;
  amount: number;
  exchange: number;
  CN: number;
  vipExp: number;
  /**
   * A string, unlike the numeric `chargeId`, so the two can never be equal under `===`.
   */
  channelChargeId: string;
}

export interface DiamondRow {
  id: number;
  chargeId: number;
  name: TextId;
  present: Asset;
  icon: AssetName;
}

export interface CoinFingerRow {
  cost: number;
  time: number;
  rewardExp: number;
  contribute: number;
  name: number;
}

export interface TeQuanRow {
  id: number;
  chargeId: number;
  speedUpFree: number;
  speedUpPay: number;
  reward: Asset[];
  name: TextId;
  des: TextId;
  icon: AssetName;
  rewardAll: number;
  dayReward: Asset[];
  dailyCollect: number;
}

export interface VIPRow {
  id: number;
  vipRight: number[];
  vipExp: number;
  vipDes: TextId[];
  vipReward: Asset[];
  dayReward: Asset[];
}

export interface FirstChargeRow {
  id: number;
  chargeId: number;
  limitTime: number;
  immediateReward: Asset;
  showHeroId: number;
  /**
   * The outer index picks a list and the inner one an asset: `dayReward[1][0]` is the first asset
   * of the second list.
   */
  dayReward: Asset[][];
}

export interface FirstCharge6Row {
  id: number;
  chargeId: number;
  chargeNum: number;
  dayReward: Asset[][];
  /**
   * An asset here but a plain number in `FirstChargeRow`, so code written for one of the columns
   * can't read the other unchanged.
   */
  showHeroId: Asset;
}

export interface CfgDailyChargeRow {
  id: number;
  chargeId: number;
  reward: Asset[];
}

export interface CfgDailyChargeConfigRow {
  Id: number;
  /**
   * The type doesn't tie the form to `Id`, so a reader has to pick the row first and then narrow
   * the value.
   */
  parm: Value; // by row: 1 number; 4 asset[]
}

export interface CfgCharge18Row {
  id: number;
  reward: Asset[];
  goWay: number[][];
}

export interface TeHuiRow {
  id: number;
  refreshTime: TeHuiType;
  roleLevel: number;
  pass: number;
  chargeId: number;
  buyNum: number;
  reward: Asset[];
  icon: AssetName;
}

export interface ActCustomizedRow {
  configID: number;
  id: number;
  name: string;
  chargeId: number;
  reward: Asset[];
  /**
   * The pools are separate columns, not a list; a pool chosen by number needs its key built, as 3
   * gives `pool3`.
   */
  pool1: Asset[];
  pool2: Asset[];
  pool3: Asset[];
  pool4: Asset[];
}

export interface ActDrechargeRow {
  act: number;
  id: number;
  chargeId: number;
  reward: Asset[];
  boxIcon: AssetName;
}

export interface FundRow {
  id: number;
  chargeId: number;
}

export interface GrowFundRow {
  id: number;
  roleLevel: number;
  reward: Asset[];
  buyIt: number;
}

export interface TowerFundRow {
  id: number;
  /**
   * `StrongFund` rows have this column too, as both tables use this type.
   */
  tower: number;
  reward: Asset[];
  buyIt: number;
}

export interface ArchipelagoFundRow {
  id: number;
  Archipelago: number;
  reward: Asset[];
  buyIt: number;
}

export interface PGiftRow {
  id: number;
  type: number;
  limitTime: number;
  itemNum: number;
  buyNum: number;
  chargeId: number;
  name: TextId;
  param: Value[]; // values for the placeholders of name
  des: TextId;
  item: Asset[];
  picture: AssetName;
  /**
   * May be absent, so a calculation needs a fallback: a number times undefined is NaN.
   */
  duobei?: number;
}

export interface LostGiftRow {
  id: number;
  name: TextId;
  icon: AssetName;
  chargeId: number;
  item: Asset[];
}

export interface CfgTimelimitedgiftRow {
  id: number;
  chargeId: number;
  item: Asset[];
}
