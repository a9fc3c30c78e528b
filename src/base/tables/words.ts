import type { PKey } from '../PKey';

/** The number of a text; 0 for none. */
export type TextId = number;
/** An amount of something: [kind, amount], [kind, sub id, amount] or [kind, sub id, amount, extra]. */
export type Asset = number[];
/** A hero of the hero table. */
export type HeroFamily = number;
/** A fighting unit or a piece of the board: family x 1000 + grade. */
export type UnitId = number;
export type SkillId = number;
export type SkillEffectId = number;
export type BuffId = number;
/** A row of the merged attribute tables. */
export type AttributeId = number;
/** A row of the growth table. */
export type GrowthId = number;
export type EquipId = number;
/** A row of the where-to-get table. */
export type WayId = number;
export type BoardMapId = number;
/** What a picture, skeleton, effect or sound is called in the paths that code builds. */
export type AssetName = string;
/** A campaign pass: chapter x 100 + place. */
export type PassId = number;
export type Point = [x: number, y: number];
export type PropertyPair = [key: PKey, value: number];
/** A value whose form the row decides. */
export type Value = number | string | Value[];

/** Flat amounts and rates by their property key; a missing one counts 0. */
export type PropertyColumns = { [K in keyof typeof PKey]?: number };

export interface AttributeRow extends PropertyColumns {
  id: number;
}

/** A row of a table that no code reads. */
export type UnreadRow = Record<string, Value>;
