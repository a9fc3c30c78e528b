import { SkeletonData } from '../../../src/engine';
import { bundles } from '../../../src/engine/bundles';
import { BrowserFiles } from '../../../src/engine/bundles/BrowserFiles';

const FAMILIES = 20;

/** So many figures of the game, no two alike. */
export async function loadCast(count: number): Promise<SkeletonData[]> {
  await bundles.start(new BrowserFiles());
  const bundle = (await bundles.load('assets/abdesigns/spine'))!;
  const load = async (i: number): Promise<SkeletonData> => {
    const look = 1 + 2 * Math.floor(i / FAMILIES);
    const id = 1000 * (1 + (i % FAMILIES)) + look;
    const data = await bundle.load(String(id), SkeletonData);
    if (data === null) throw new Error(`there is no figure ${id}: were the assets built?`);
    return data;
  };
  return Promise.all(Array.from({ length: count }, (_, i) => load(i)));
}
