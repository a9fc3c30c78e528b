import type {
  Asset,
  AssetName,
  AttributeId,
  AttributeRow,
  SkillId,
  TextId,
  UnreadRow,
  Value,
  WayId,
} from './words';

/** Tables of pets, and of the worship that calls them. */
declare module './index' {
  interface Tables {
    Pet: UnreadRow;
    Pet_Skeleton: PetDisplayRow;
    BeastsLoft: BeastsLoftRow;
    BeastsLoftGradeUp: BeastsLoftGradeUpRow;
    BeastsLoftEquip: BeastsLoftEquipRow;
    BeastsLoftEquipGradeUp: BeastsLoftEquipGradeUpRow;
    BeastsLoftEquipStarUp: BeastsLoftEquipStarUpRow;
    BeastsLoftConfig: BeastsLoftConfigRow;
    BeastsLoftAttr: AttributeRow;

    worship: WorshipRow;
    worshipPool: UnreadRow;
    WorshipAct: UnreadRow;
  }
}

export interface PetDisplayRow {
  picId: number;
  skeletonName: AssetName;
  unitScale: number[];
  atkPetskill: AssetName;
  defPetskill: AssetName;
}

export interface BeastsLoftRow {
  id: number;
  petQuality: number;
  mainOjective: number[];
  mainAttribute: AttributeId[];
  extraOjective: number[];
  extraLevel: number[];
  extraAttribute: AttributeId[];
  mode: number;
  c: number;
  skillName: TextId;
  mainDes: TextId[]; // by level - 1
  skill: SkillId[]; // by level - 1
  petName: TextId;
  petHead: AssetName;
  extraDes: TextId[];
  equitment: number[];
  equipNum: number;
  shadow: number; // percent
}

export interface BeastsLoftGradeUpRow {
  level: number;
  upCost: Asset[][]; // by pet quality - 3
}

export interface BeastsLoftEquipRow {
  id: number;
  name: TextId;
  quality: number;
  icon: AssetName;
  get: [way: WayId, ...number[]][];
  basicAttribute: AttributeId[];
  objectiveLevel: number[];
  objective: number[];
  objectiveAttribute: AttributeId[];
}

export interface BeastsLoftEquipGradeUpRow {
  level: number;
  equipNum: number[]; // by quality - 3
  upCost: Asset[][]; // by quality - 3
}

export interface BeastsLoftEquipStarUpRow {
  starID: number;
  starCost: Asset[]; // by quality - 3
}

export interface BeastsLoftConfigRow {
  id: number;
  param: Value; // by row: 2 to 5 number; 6 asset[] (by quality - 3)
}

export interface WorshipRow {
  id: number;
  param: Asset[]; // first entry: cost; row 1 one draw, row 2 ten draws
}
