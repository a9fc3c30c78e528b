import { type World, worldPart } from '../World';

/** What ids depend on: the server's first second, and the last id that was given. */
interface Place {
  town: { readonly opening: number };
  world: World;
}

const IDS_A_SECOND = 8;
/** Id of an inhabitant's line at a moment. Ids rise with time; those of inhabitants are even, those of saved lines odd. */
export const idAt = ({ town }: Pick<Place, 'town'>, at: number): number => (at - town.opening) * IDS_A_SECOND;

declare module '../World' {
  interface WorldData {
    /** Id of the latest saved line. */
    lastLine: number;
  }
}

worldPart('lastLine', () => 0);

/** A new id for a line that a player writes now, in any channel. */
export function messageId(people: Place, now: number): number {
  const { data } = people.world;
  return (data.lastLine = Math.max(idAt(people, now) + 1, data.lastLine + 2));
}
