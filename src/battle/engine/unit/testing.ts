import { PKey, PROP_END } from '../../../base/PKey';
import { BattleMode, DuelType } from '../defs/DuelEnums';
import { createDuelPools, initDuelGridsObjPool, type DuelPools } from '../defs/DuelPools';
import { DuelHeroData, type HeroRecord } from './DuelHeroData';

type Stats = Partial<Record<keyof typeof PKey, number>>;

/** A property array with these values and 0 for the rest. */
export function properties(stats: Stats): number[] {
  const ary = new Array<number>(PROP_END + 1).fill(0);
  for (const [name, value] of Object.entries(stats)) ary[PKey[name as keyof typeof PKey]] = value;
  return ary;
}

export function fieldPools(): DuelPools {
  const pools = createDuelPools();
  initDuelGridsObjPool(pools);
  return pools;
}

/** For tests: a unit of grade 1 and level 0, whose properties stay as given. */
export function makeUnit(
  pools: DuelPools = createDuelPools(),
  record: Partial<HeroRecord> = {},
  mode = BattleMode.pvp,
): DuelHeroData {
  const unit = new DuelHeroData(pools);
  const stats = properties({
    hp: 1000,
    maxHp: 1000,
    damage: 100,
    attackRange: 120,
    moveSpd: 10,
    attackSpace: 5,
  });
  unit.initData(
    {
      heroId: 1001,
      heroProperty: stats,
      pos: [0, 0],
      level: 0,
      duelType: DuelType.atkDuel,
      eid: 0,
      skillIdAry: [-1, -1, -1],
      fkey: 1,
      ...record,
    },
    mode,
  );
  return unit;
}
