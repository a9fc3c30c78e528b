import type { BossRankRewardRow } from './eggLeague';
import type { Asset, AssetName, TextId, UnreadRow, Value } from './words';

/** Tables of the games of the carnival, and of the chicken run. */
declare module './index' {
  interface Tables {
    cfgSheep: CfgSheepRow;
    cfgMatch: CfgMatchRow;
    cfgCionReward: CfgCionRewardRow;
    CarnieReward: BossRankRewardRow;
    MatchReward: BossRankRewardRow;
    CarnieParm: CarnieParmRow;
    miniGame2: MiniGame2Row;
    mathch2Mon: Mathch2MonRow;
    XCarnieGroup: UnreadRow;

    chickenRunMap: ChickenRunMapRow;
    chickenRunConfig: ChickenRunConfigRow;
    chickenRunAchieve: ChickenRunAchieveRow;
    chickenRunRouge: ChickenRunRougeRow;
  }
}

export interface CfgSheepRow {
  id: number;
  data: {
    width: number;
    height: number;
    tilewidth: number;
    tileheight: number;
    layers: { name: string; data: number[]; offsetx?: number; offsety?: number }[];
  };
}

export interface CfgMatchRow {
  id: number;
  pattern: number;
  layer: [from: number, to: number, kinds: number][];
  total: number;
  model: number;
}

export interface CfgCionRewardRow {
  Id: number;
  cost: number;
  reward: Asset[];
}

export interface CarnieParmRow {
  id: number;
  config: Value; // by row: 4 [percent, number][]; 5 number[]; 6 asset[]
}

export interface MiniGame2Row {
  id: number;
  img: AssetName;
  identity: number;
  total: [number: number, figureId: number][];
  type: [number: number, figureId: number][];
  rewards: Asset[];
}

export interface Mathch2MonRow {
  Id: number;
  type: number;
  reward: number;
  att: number;
}

export type FieldGround = 'gold' | 'grass' | 'sand' | 'sky' | 'violet';

export interface ChickenRunMapRow {
  id: number;
  type: number;
  COORD: [column: number, row: number];
  paint: FieldGround;
  parm: Value; // by level: asset (type 1) or number (type 2)
}

export interface ChickenRunConfigRow {
  act: number;
  badge: number[]; // first: asset kind
  dice_random: [kind: number, subId: number];
  dice_tech: [kind: number, subId: number];
  type: string;
  parm: string;
  item_frame: AssetName;
  /** Background pictures of fields; `paint` contains the name of one of these columns. */
  gold: AssetName;
  grass: AssetName;
  sand: AssetName;
  sky: AssetName;
  violet: AssetName;
  dice_quota: number;
  dice_price: [kind: number, price: number];
}

export interface ChickenRunAchieveRow {
  id: number;
  num: number;
  reward: Asset[];
}

export interface ChickenRunRougeRow {
  id: number;
  name: TextId;
  des: TextId;
}
