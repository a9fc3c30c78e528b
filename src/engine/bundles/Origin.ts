import type { Asset } from '../assets/Asset';
import type { FindAsset } from '../assets/Prefab';
import { Rect } from '../math/Rect';
import { type Insets, SpriteFrame } from '../assets/SpriteFrame';
import type { Texture } from '../assets/Texture';
import { type AssetKey, needsOf } from './assetMarks';
import type { PictureData, SidesData } from './BundleData';
import type { Files } from './Files';
import { makers } from './makers';
import type { Page } from './Page';
import { readFile } from './readers';

/** Something that an asset uses as long as it exists. */
export interface Held {
  letGo(): void;
}

/** How an asset is loaded and created. The steps are called in this order, `done` in every case. */
export interface Origin {
  /** The assets that this one needs. */
  readonly needs: readonly AssetKey[];
  prepare?(): Promise<void>;
  make(find: FindAsset, holds: (what: Held) => void): Asset;
  done?(): void;
}

export function dataOrigin(type: string, data: unknown): Origin {
  return {
    needs: needsOf(type, data),
    make(find) {
      const make = makers.get(type);
      if (make === undefined) throw new Error(`nobody makes a ${type} (see makers.ts)`);
      return make(data as never, find);
    },
  };
}

export function fileOrigin(type: string, address: string, files: Files): Origin {
  let asset: Asset;
  return {
    needs: [],
    prepare: async () => {
      asset = await readFile(type, files, address);
    },
    make: () => asset,
  };
}

export function pictureOrigin(page: Page, data: PictureData): Origin {
  let texture: Texture;
  return {
    needs: [],
    prepare: async () => {
      page.hold(); // the page's last frame may be freed while other parts of this load are not ready yet
      texture = await page.load();
    },
    make(_find, holds) {
      page.hold();
      holds(page);
      return frameOn(texture, data);
    },
    done: () => page.letGo(),
  };
}

function frameOn(texture: Texture, [, x, y, width, height, slice, air]: PictureData): SpriteFrame {
  const options = { rect: new Rect(x, y, width, height), insets: sides(slice), air: sides(air) };
  const frame = new SpriteFrame(texture, options);
  frame.packable = !texture.isBanded; // only single images can be copied
  return frame;
}

function sides(data: SidesData | 0 | undefined): Insets | undefined {
  if (!data) return undefined;
  const [left, right, top, bottom] = data;
  return { left, right, top, bottom };
}
