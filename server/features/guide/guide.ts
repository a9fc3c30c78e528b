import { PSC } from '../../../src/base/PSC';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';

declare module '../../Player' {
  interface PlayerData {
    /** How far the player is in each chain of the tutorial: its last step by its root. */
    guide: Record<string, string>;
  }
}

playerPart('guide', () => ({}));

/** "1#1005": a table and a row of it. */
const STEP = /^-?\d{1,9}#-?\d{1,9}$/;
/** More chains than the tutorial will ever have. */
const MOST_CHAINS = 500;

on(PSC.SaveGuide, ({ data }, { rid, id }) => {
  const isNew = !(rid in data.guide);
  if (!STEP.test(rid) || !STEP.test(id) || (isNew && Object.keys(data.guide).length >= MOST_CHAINS)) refuse();
  data.guide = { ...data.guide, [rid]: id };
  return {};
});

export const guideOf = ({ data }: Player) => ({
  map: Object.fromEntries(Object.entries(data.guide).map(([root, value]) => [root, { value }])),
});
