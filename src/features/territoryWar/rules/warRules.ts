import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { CfgTaocrystalRow, CfgTaoterritoryRow } from '../../../base/tables';

/** How the war stands, as the server says it and as screens read it. */
export enum eStateTao {
  /** Over; its winners are honoured. */
  close = 0,
  ready = 1,
  start = 2,
  /** Before the first war. */
  oneReady = 3,
  notOpen = 4,
  end = 5,
}

/** What a token of the war restores. */
export enum eTjUseType {
  tili = 1,
  shiqi = 2,
}

/** Single numbers of the war, by their rows. */
export const WarParm = {
  mostMorale: 1,
  mostStamina: 4,
  captureCost: 5,
  attackCost: 6,
  hoursHeld: 11,
  attacksToTake: 12,
  hoursOfShelter: 13,
  minutesToCollect: 14,
  daysToGetReady: 18,
  /** Per cent of what lies in a crystal. */
  robbedShare: 20,
  fullMorale: 25,
  /** Morale and stamina. */
  anItem: 31,
} as const;

const parmOf = (row: number): unknown => RefData.parmOf(Ref.cfgTaoContendForHegemonyConfig, row, 'Id');
export const warParm = (row: number): number => parmOf(row) as number;
/** What a token of the war restores, of one or the other. */
export const aToken = (): [morale: number, stamina: number] => parmOf(WarParm.anItem) as [number, number];

/** A player has so many teams out at most. */
export const TEAMS = 3;

export const territoryRow = (id: number): CfgTaoterritoryRow | undefined =>
  RefData.getRefDic(Ref.cfgTaoterritory)?.get(id);
export const crystalRow = (id: number): CfgTaocrystalRow | undefined =>
  RefData.getRefDic(Ref.cfgTaocrystal)?.get(id);

/** By so many per cent the morale of a team changes its strength: 0 with all of it, -100 with none. */
export const efficiencyOf = (morale: number): number =>
  -Math.floor(10_000 - (10_000 * morale) / warParm(WarParm.fullMorale)) / 100;

/** Of what lies in a crystal, what a victory over its holder brings. */
export const robbedOf = (crystalOut: number): number =>
  Math.floor((crystalOut * warParm(WarParm.robbedShare)) / 100);

/** The same of its other reward, in per cent. */
export const ROBBED_ITEMS = 50;

/** In so many hours a crystal brings its reward, besides its coins. */
export const HOURS_A_REWARD = 6;

/** What its reward comes to in a day. */
export const rewardADay = (id: number): number =>
  ((crystalRow(id)?.reward[0]?.at(-1) ?? 0) * 24) / HOURS_A_REWARD;

/** In thousands of coins. */
export const outputADay = (id: number): number => ((crystalRow(id)?.outPut ?? 0) * 60 * 24) / 1000;
