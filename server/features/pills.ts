import { ASSET } from '../../src/base/ASSET';
import { IncreSync } from '../../src/base/IncreSync';
import { PKey } from '../../src/base/PKey';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import type { Asset, PillsRow, PropertyPair } from '../../src/base/tables';
import type { Rec } from '../../src/net/schema/fields';
import { on, Refusal } from '../handlers';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { syncedRecords } from '../SyncedRecords';
import { listOf, rowsOf } from '../tables';
import { gain, pay } from './bag';
import { heroes, onHeroesGone } from './heroes';

type Pills = Omit<Rec<'PillRecord'>, 'v'>;

declare module '../Player' {
  interface PlayerData {
    /** How many pills his heroes have ever taken. */
    pillsTaken: number;
  }
}

playerPart('pillsTaken', () => 0);

/** Only of heroes who have taken any, or risen. */
const pills = syncedRecords(IncreSync.Pills, PSC.IncrPills, 'pills', ({ eid }) => eid);

const pillsOf = (player: Player, eid: number): Pills =>
  pills.get(player, eid) ?? { eid, gr: 1, attrs: [], usePills: [] };

/** What they add to a hero in battle. */
export const gainsOf = (player: Player, eid: number): PropertyPair[] =>
  pillsOf(player, eid).attrs.map(({ attrKey, num }): PropertyPair => [attrKey, num]);

const gradeRow = (grade: number): PillsRow => {
  const row = rowsOf(Ref.Pills).get(grade);
  if (!row) throw new Refusal(Refused.usedUp);
  return row;
};

function heroFor(player: Player, eid: number, { needStar }: PillsRow): void {
  const hero = heroes.get(player, eid);
  if (!hero) throw new Refusal(Refused.invalid);
  if (hero.star < needStar) throw new Refusal(NO_STARS);
}
/** What the client says by itself when it knows. */
const [NO_STARS, ALL_FULL, TOO_FEW_TAKEN] = [4043753, 200107, 4043754];

/** What a pill adds, by property. */
function effectOf(subId: number): PropertyPair[] {
  const item = listOf(Ref.item).find((row) => row.item_id === ASSET.medicinalPowder && row.sub_id === subId);
  const rows = ((item?.parm ?? []) as number[]).map((id) => rowsOf(Ref.medicinalPowderAttr).get(id) ?? {});
  return rows.flatMap((row) =>
    Object.entries(row).flatMap(([name, amount]): PropertyPair[] => {
      const key = PKey[name as keyof typeof PKey];
      return typeof key === 'number' && Number(amount) > 0 ? [[key, Number(amount)]] : [];
    }),
  );
}

on(PSC.PushPillsUse, ({ data }) => ({ num: data.pillsTaken }));

/** A property rises to the cap of the grade, and no further. */
on(PSC.PillsExercise, (player, { eid, data }) => {
  const { gr, attrs, usePills } = pillsOf(player, eid);
  const subId = data?.subId ?? 0;
  if (data?.proId !== ASSET.medicinalPowder || data.num !== 1) throw new Refusal(Refused.invalid);
  heroFor(player, eid, gradeRow(1));
  const { levelAttr } = gradeRow(gr);
  const gains = new Map(attrs.map(({ attrKey, num }) => [attrKey, num]));
  let adds = false;
  for (const [key, amount] of effectOf(subId)) {
    const held = gains.get(key) ?? 0;
    const cap = levelAttr.find(([of]) => of === key)?.[1] ?? 0;
    if (held >= cap) continue;
    gains.set(key, Math.min(held + amount, cap));
    adds = true;
  }
  if (!adds) throw new Refusal(ALL_FULL);
  pay(player, [[ASSET.medicinalPowder, subId, 1]]);
  const before = usePills.find((pill) => pill.subId === subId);
  const eaten = {
    proId: ASSET.medicinalPowder,
    subId,
    num: (before?.num ?? 0) + 1,
    param: 0,
    v: 0,
    eid: null,
  };
  const changed = {
    eid,
    gr,
    attrs: [...gains].map(([attrKey, num]) => ({ attrKey, num })),
    usePills: [...usePills.filter((pill) => pill !== before), eaten],
  };
  return { pills: pills.put(player, changed), num: ++player.data.pillsTaken };
});

/** It costs the same whether it succeeds or not. */
on(PSC.PillsExceed, (player, { eid }, server) => {
  const record = pillsOf(player, eid);
  const row = gradeRow(record.gr + 1);
  heroFor(player, eid, row);
  if (player.data.pillsTaken < row.needItemNum) throw new Refusal(TOO_FEW_TAKEN);
  pay(player, [row.consumeItem]);
  const succeed = server.random() * 100 < row.successRate;
  return { succeed, pills: pills.put(player, { ...record, gr: record.gr + (succeed ? 1 : 0) }) };
});

/** All that a hero has taken, and what his grades have cost. */
const spentOn = ({ gr, usePills }: Pills): Asset[] => [
  ...usePills.map(({ proId, subId, num }): Asset => [proId, subId, num]),
  ...listOf(Ref.Pills).flatMap(({ level, consumeItem }) =>
    level <= gr && consumeItem.length > 0 ? [consumeItem] : [],
  ),
];

/** A hero begins anew; gives what has gone into him. */
export function takePillsBack(player: Player, { eid }: { eid: number }): Asset[] {
  const record = pills.get(player, eid);
  if (!record) return [];
  player.push(PSC.PushPills, { pills: pills.put(player, { eid, gr: 1, attrs: [], usePills: [] }) });
  return spentOn(record);
}

onHeroesGone((player, eids) => {
  const back = eids.flatMap((eid) => {
    const record = pills.get(player, eid);
    return record ? spentOn(record) : [];
  });
  for (const eid of eids) pills.remove(player, eid);
  if (back.length > 0) gain(player, back);
});
