import { type Asset, type AssetType, clock, JsonAsset, nameOf, Prefab, SpriteFrame } from '../../engine';
import { bundles, type Files } from '../../engine/bundles';
import { SingletonMgr } from '../ecs/SingletonMgr';

/** A screen's prefab that shows a picture. */
const showing = (path: string, children = 0) => [
  [children, {}, 'EntityView', {}, 'Sprite', { frame: { $: ['SpriteFrame', `${path}/spriteFrame`] } }],
];

const HERO = 'assets/abdesigns/ui/hero';
const BAG = 'assets/abdesigns/ui/bag';
const ITEM = 'assets/abdesigns/ui/icon/item';
const SWORD = `${ITEM}/sword`;
const AXE = `${ITEM}/axe`;

/** The rows of this prefab are another prefab, and its picture has a file of its own. */
const HALL = [
  [1, {}, 'EntityView', {}, 'List', { tmpPrefab: { $: ['Prefab', `${HERO}/row`] } }],
  ...showing(`${ITEM}/lost`),
];

const EMPTY = { assets: {}, pictures: {}, pages: [], files: [] };
const BUILT: Record<string, unknown> = {
  'assets/bundles/index.json': {
    'assets/resources': 'resources.json',
    [HERO]: 'hero.json',
    [BAG]: 'bag.json',
    [ITEM]: 'item.json',
  },
  'resources.json': { ...EMPTY, assets: { Prefab: { tip: showing(SWORD) } } },
  'hero.json': {
    ...EMPTY,
    assets: { Prefab: { main: [...showing(SWORD, 1), ...showing(AXE)], row: showing(AXE), hall: HALL } },
  },
  'bag.json': { ...EMPTY, assets: { Prefab: { main: showing(SWORD) }, JsonAsset: { rows: [1, 2] } } },
  'item.json': {
    ...EMPTY,
    pictures: { sword: [0, 0, 0, 9, 9], axe: [0, 9, 0, 9, 9], lost: [1, 0, 0, 9, 9] },
    pages: [
      ['page.svg', 99, 99],
      ['lost.svg', 9, 9],
    ],
  },
};

/** Every asset that there is, by path and type. */
export const ASSETS = {
  tip: { path: 'assets/resources/tip', type: Prefab },
  heroMain: { path: `${HERO}/main`, type: Prefab },
  heroRow: { path: `${HERO}/row`, type: Prefab },
  heroHall: { path: `${HERO}/hall`, type: Prefab },
  bagMain: { path: `${BAG}/main`, type: Prefab },
  bagRows: { path: `${BAG}/rows`, type: JsonAsset },
  sword: { path: `${SWORD}/spriteFrame`, type: SpriteFrame },
  axe: { path: `${AXE}/spriteFrame`, type: SpriteFrame },
  /** The file of this picture cannot be loaded. */
  lost: { path: `${ITEM}/lost/spriteFrame`, type: SpriteFrame },
};
export const ROOTS = [HERO, BAG, ITEM] as const;

/** Simulated files, which load when and how the test says. */
export class TestFiles implements Files {
  readonly asked: string[] = [];
  /** Loading time in milliseconds; null for a file that cannot be loaded. */
  duration: (address: string) => number | null = (address) => (address === 'lost.svg' ? null : 0);

  async text(address: string): Promise<string> {
    await this.wait(address);
    return JSON.stringify(BUILT[address]);
  }

  async bytes(): Promise<Uint8Array> {
    return new Uint8Array();
  }

  async image(address: string) {
    await this.wait(address);
    return { source: address, width: 99, height: 99 };
  }

  private async wait(address: string): Promise<void> {
    this.asked.push(address);
    const ms = this.duration(address);
    if (ms !== null && ms > 0) await clock.sleep(ms);
    if (ms === null) throw new Error(`${address}: 404`);
  }
}

/** Starts a new loader with a few small bundles. */
export async function freshLoader(): Promise<TestFiles> {
  SingletonMgr.destoryAllSingle();
  for (const root of ROOTS) {
    const bundle = bundles.get(root);
    if (bundle) bundles.remove(bundle);
  }
  const files = new TestFiles();
  await bundles.start(files);
  return files;
}

/** The asset that the 2D layer has now; null when there is none. */
export function loaded({ path, type }: { path: string; type: AssetType }): Asset | null {
  return bundles.find(nameOf(type), path);
}
