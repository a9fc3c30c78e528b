import { ASSET } from '../../../base/ASSET';
import { PKey } from '../../../base/PKey';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, ItemRow, PillsRow } from '../../../base/tables';
import { DuelDataMgr } from '../../../battle/engine/defs/DuelDataMgr';

/* Pills raise a hero's properties up to the caps of his grade. */

interface Gain {
  attrKey: number;
  num: number;
}
interface Eaten {
  proId: number;
  subId: number;
  num: number;
}

export const gradeRows = (): readonly PillsRow[] => RefData.getRefData(Ref.Pills) ?? [];
export const gradeRow = (grade: number): PillsRow | undefined => RefData.getRefDic(Ref.Pills)?.get(grade);
export const topGrade = (): number => Math.max(0, ...gradeRows().map(({ level }) => level));

/** The most that pills can add to a property in a grade. */
export const capOf = (row: PillsRow | undefined, key: PKey): number =>
  row?.levelAttr.find(([of]) => of === key)?.[1] ?? 0;

export const pillItems = (): ItemRow[] =>
  (RefData.getRefData(Ref.item) ?? []).filter(({ item_id }) => item_id === ASSET.medicinalPowder);

/** Ids of the attribute rows that a pill adds. */
export const attributesOf = (pill: ItemRow | undefined): readonly number[] =>
  (pill?.parm ?? []) as readonly number[];

/** The properties of an attribute row in its order, including those with 0. */
export function fieldsOf(attributeId: number): [key: PKey, amount: unknown][] {
  const row = DuelDataMgr.getAttributRef(attributeId) ?? {};
  return Object.entries(row).flatMap(([name, amount]): [PKey, unknown][] => {
    const key = PKey[name as keyof typeof PKey];
    return typeof key === 'number' ? [[key, amount]] : [];
  });
}

/** Gains of a hero after one more pill; undefined if the pill would raise nothing. */
export function eat(gains: readonly Gain[], grade: number, subId: number): Gain[] | undefined {
  const after = new Map(gains.map(({ attrKey, num }) => [attrKey, num]));
  const pill = pillItems().find(({ sub_id }) => sub_id === subId);
  let adds = false;
  for (const [key, amount] of attributesOf(pill).flatMap(fieldsOf)) {
    const held = after.get(key) ?? 0;
    const cap = capOf(gradeRow(grade), key);
    if (!(Number(amount) > 0) || held >= cap) continue;
    after.set(key, Math.min(held + Number(amount), cap));
    adds = true;
  }
  return adds ? Array.from(after, ([attrKey, num]) => ({ attrKey, num })) : undefined;
}

/** What all grades up to this one have cost. */
export const gradesCost = (grade: number): Asset[] =>
  gradeRows().flatMap(({ level, consumeItem }) =>
    level <= grade && consumeItem.length > 0 ? [consumeItem] : [],
  );

/** All that was spent on a hero's pills and grades. */
export const spentOnPills = (grade: number, eaten: readonly Eaten[] = []): Asset[] => [
  ...eaten.map(({ proId, subId, num }): Asset => [proId, subId, num]),
  ...gradesCost(grade),
];
