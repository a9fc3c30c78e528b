import type { Sheet } from '../../../assets/art';
import { definitionsOf } from '../../../assets/art/definitions';
import type { Reader } from '../Made';

function check(svg: string): void {
  // ids apply to the whole page, on which another picture may use the same one
  const own = /\sid="([^"]*)"/.exec(svg);
  if (own)
    throw new Error(
      `it has an id of its own, "${own[1]}", which may clash with other pictures. Use define()`,
    );
  const broken = /NaN|undefined|\[object/.exec(svg);
  if (broken) throw new Error(`there is ${broken[0]} in its drawing`);
}

export const read = ((pictures: Sheet) => {
  const definitions: Record<string, string> = {};
  for (const [name, { svg }] of Object.entries(pictures)) {
    try {
      check(svg);
      Object.assign(definitions, Object.fromEntries(definitionsOf(svg)));
    } catch (error) {
      throw new Error(`picture "${name}": ${(error as Error).message}`);
    }
  }
  return { pictures, definitions };
}) satisfies Reader;
