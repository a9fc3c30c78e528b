import { basename } from 'node:path';
import { type AssetKey, needsOf } from '../../src/engine/bundles/assetMarks';
import type { Made } from './Made';
import type { Source } from './Source';

/** What a source gives to others, and what it needs of them. */
export interface Listing {
  readonly gives: readonly AssetKey[];
  readonly needs: readonly AssetKey[];
  /** Its files as the path tree names them: "heroMain.prefab". */
  readonly files: readonly string[];
}

/** "name.jpg" names the picture "name". */
export const pictureName = (name: string) => name.replace(/\.(png|jpg)$/, '');

const fileName = (name: string) => (/\.(png|jpg)$/.test(name) ? name : `${name}.png`);

export function listingOf(source: Source, made: Made): Listing {
  const names = Object.keys(made.pictures ?? {});
  const frames = names.map((one): AssetKey => [
    'SpriteFrame',
    `${source.path}/${pictureName(one)}/spriteFrame`,
  ]);
  if (source.asset === null) return { gives: frames, needs: [], files: names.map(fileName) };
  const [type, ending] = source.asset;
  const assets = assetsOf(source, made);
  return {
    gives: [...assets.map(([path]): AssetKey => [type, path]), ...frames],
    needs: assets.flatMap(([, data]) => [...needsOf(type, data), ...framesInTables(data)]),
    files: assets.map(([path]) => `${basename(path)}.${ending}`),
  };
}

/** The assets that a source became, with their paths. */
export function assetsOf({ asset, isSheet, path }: Source, { data }: Made): [path: string, data: unknown][] {
  if (asset === null) return [];
  if (!isSheet) return [[path, data]];
  return Object.entries(data as object).map(([name, one]) => [`${path}/${name}`, one]);
}

/** Pictures that prefabs name within a text: the state tables of state views. */
const framesInTables = (data: unknown): AssetKey[] =>
  [...(JSON.stringify(data) ?? '').matchAll(/\\"path\\":\\"(assets\/[^"\\]+\/spriteFrame)/g)].map(
    ([, path]) => ['SpriteFrame', path!],
  );
