import type { PKey } from '../PKey';

/** The id of a text; 0 means none. */
export type TextId = number;
/** An amount of something: [kind, amount], [kind, sub id, amount] or [kind, sub id, amount, extra]. */
export type Asset = number[];
/** The id of a hero in the hero table. */
export type HeroFamily = number;
/** A fighting unit or a board piece: family x 1000 + grade. */
export type UnitId = number;
export type SkillId = number;
export type SkillEffectId = number;
export type BuffId = number;
/** The id of a row in the merged attribute tables. */
export type AttributeId = number;
/** The id of a row in the growth table. */
export type GrowthId = number;
export type EquipId = number;
/** The id of a row in the where-to-get table. */
export type WayId = number;
export type BoardMapId = number;
/** The name of a picture, skeleton, effect or sound in the paths that code builds. */
export type AssetName = string;
/** A campaign pass: chapter x 100 + place. */
export type PassId = number;
export type Point = [x: number, y: number];
export type PropertyPair = [key: PKey, value: number];
/** A value whose form depends on the row. */
export type Value = number | string | Value[];

/** Flat amounts and rates by their property key; absent ones count as 0. */
export type PropertyColumns = { [K in keyof typeof PKey]?: number };

export interface AttributeRow extends PropertyColumns {
  id: number;
}

/** A row of a table that no code reads. */
export type UnreadRow = Record<string, Value>;
