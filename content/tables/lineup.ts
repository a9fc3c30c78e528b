import type { Content } from '../content';

/** Ids of teams are the system's id and a place. */
const teamId = (sysId: number, place: number) => sysId * 10 + place;

export default {
  TeamArray: [3, 30].map((sysId) => ({ sysId, att: [teamId(sysId, 1)], def: [] })),
} satisfies Content;
