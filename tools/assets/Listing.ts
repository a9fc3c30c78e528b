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

export function listingOf({ asset, folder, name, path }: Source, { data, pictures = {} }: Made): Listing {
  const below = asset ? path : folder;
  const names = Object.keys(pictures);
  const frames = names.map((one): AssetKey => ['SpriteFrame', `${below}/${pictureName(one)}/spriteFrame`]);
  return {
    gives: asset ? [[asset[0], path], ...frames] : frames,
    needs: asset ? needsOf(asset[0], data) : [],
    files: asset ? [`${name}.${asset[1]}`] : names.map(fileName),
  };
}
