import type { Asset } from '../assets/Asset';
import { BytesAsset } from '../assets/BytesAsset';
import { JsonAsset } from '../assets/JsonAsset';
import { SpriteFrame } from '../assets/SpriteFrame';
import { TextAsset } from '../assets/TextAsset';
import { Texture } from '../assets/Texture';
import type { Files } from './Files';

type Reader = (files: Files, address: string) => Promise<Asset>;

/** Readers by the registered name of the class. */
const readers: Readonly<Record<string, Reader>> = {
  JsonAsset: async (files, address) => new JsonAsset(JSON.parse(await files.text(address))),
  TextAsset: async (files, address) => new TextAsset(await files.text(address)),
  BytesAsset: async (files, address) => new BytesAsset(await files.bytes(address)),
  SpriteFrame: async (files, address) => {
    const { source, width, height } = await files.image(address);
    const frame = new SpriteFrame(new Texture(source, width, height));
    frame.packable = false;
    return frame;
  },
};

/** Makes an asset from a single file. */
export async function readFile(type: string, files: Files, address: string): Promise<Asset> {
  const read = readers[type];
  if (read === undefined) throw new Error(`${address}: no file alone is a ${type}`);
  return read(files, address);
}

/** The file endings of such assets in bundles. */
export const ENDINGS: Readonly<Record<string, string>> = {
  JsonAsset: 'json',
  TextAsset: 'txt',
  BytesAsset: 'bin',
};
