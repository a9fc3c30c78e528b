import { SkeletonData } from '../../../src/engine';
import { bundles } from '../../../src/engine/bundles';
import { BrowserFiles } from '../../../src/engine/bundles/BrowserFiles';

const KINDS = 20;
/** The look of each kind; this one has the most equipment. */
const LOOK = 5;

/** Loads figures of the game, several of each kind, as in a large battle. */
export async function loadCast(count: number): Promise<SkeletonData[]> {
  await bundles.start(new BrowserFiles());
  const bundle = (await bundles.load('assets/abdesigns/spine'))!;
  const load = async (i: number): Promise<SkeletonData> => {
    const id = 1000 * (1 + (i % KINDS)) + LOOK;
    const data = await bundle.load(String(id), SkeletonData);
    if (data === null) throw new Error(`there is no figure ${id}: were the assets built?`);
    return data;
  };
  return Promise.all(Array.from({ length: count }, (_, i) => load(i)));
}
