import { ASSET } from '../../../src/base/ASSET';
import { IncreSync } from '../../../src/base/IncreSync';
import { PSC } from '../../../src/base/PSC';
import type { Asset, PillsRow, PropertyPair } from '../../../src/base/tables';
import { eat, gradeRow, spentOnPills } from '../../../src/features/growth/rules/pills';
import type { Rec } from '../../../src/net/schema/fields';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { syncedRecords } from '../../SyncedRecords';
import { gain, pay } from '../../items/bag';
import { heroes, onHeroesGone } from '../heroes/heroes';

type Pills = Omit<Rec<'PillRecord'>, 'v'>;

declare module '../../Player' {
  interface PlayerData {
    /** Pills that the player's heroes have ever taken. */
    pillsTaken: number;
  }
}

playerPart('pillsTaken', () => 0);

/** Only heroes who have taken pills or risen in grade have a record. */
const pills = syncedRecords(IncreSync.Pills, PSC.IncrPills, 'pills', ({ eid }) => eid);

const pillsOf = (player: Player, eid: number): Pills =>
  pills.get(player, eid) ?? { eid, gr: 1, attrs: [], usePills: [] };

/** The properties that pills add to a hero in battle. */
export const gainsOf = (player: Player, eid: number): PropertyPair[] =>
  pillsOf(player, eid).attrs.map(({ attrKey, num }): PropertyPair => [attrKey, num]);

const gradeOf = (grade: number): PillsRow => {
  const row = gradeRow(grade);
  if (!row) refuse(Refused.usedUp);
  return row;
};

function heroFor(player: Player, eid: number, { needStar }: PillsRow): void {
  const hero = heroes.get(player, eid);
  if (!hero) refuse();
  if (hero.star < needStar) refuse(NO_STARS);
}
/** Ids of refusals that the client usually shows without asking the server. */
const [NO_STARS, TOO_FEW_TAKEN] = [4043753, 4043754];

on(PSC.PushPillsUse, ({ data }) => ({ num: data.pillsTaken }));

/** A property rises to the cap of the grade, and no further. */
on(PSC.PillsExercise, (player, { eid, data }) => {
  const { gr, attrs, usePills } = pillsOf(player, eid);
  const subId = data?.subId ?? 0;
  if (data?.proId !== ASSET.medicinalPowder || data.num !== 1) refuse();
  heroFor(player, eid, gradeOf(1));
  const gains = eat(attrs, gr, subId);
  if (!gains) refuse(Refused.allIsFull);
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
    attrs: gains,
    usePills: [...usePills.filter((pill) => pill !== before), eaten],
  };
  return { pills: pills.put(player, changed), num: ++player.data.pillsTaken };
});

/** Tries to raise the grade; it costs the same whether that succeeds or not. */
on(PSC.PillsExceed, (player, { eid }, server) => {
  const record = pillsOf(player, eid);
  const row = gradeOf(record.gr + 1);
  heroFor(player, eid, row);
  if (player.data.pillsTaken < row.needItemNum) refuse(TOO_FEW_TAKEN);
  pay(player, [row.consumeItem]);
  const succeed = server.random() * 100 < row.successRate;
  return { succeed, pills: pills.put(player, { ...record, gr: record.gr + (succeed ? 1 : 0) }) };
});

/** Resets a hero's pills, and returns what was spent on them. */
export function takePillsBack(player: Player, { eid }: { eid: number }): Asset[] {
  const record = pills.get(player, eid);
  if (!record) return [];
  player.push(PSC.PushPills, { pills: pills.put(player, { eid, gr: 1, attrs: [], usePills: [] }) });
  return spentOnPills(record.gr, record.usePills);
}

onHeroesGone((player, eids) => {
  const back = eids.flatMap((eid) => {
    const record = pills.get(player, eid);
    return record ? spentOnPills(record.gr, record.usePills) : [];
  });
  for (const eid of eids) pills.remove(player, eid);
  if (back.length > 0) gain(player, back);
});
