import { type Asset, type AssetType, isValid, Material, Sprite, SpriteFrame } from '../../engine';
import { bundles } from '../../engine/bundles';
import { type LoadOwner, managers } from '../managers';
import { IS_STR_VALUE } from './values';

type Path = string | null | undefined;

declare module '../../engine' {
  interface Sprite {
    /**
     * Loads and shows a picture, which the owner then holds. Without a
     * path the sprite is cleared. Only the last call counts.
     */
    url(owner: LoadOwner | null | undefined, path: Path): Promise<void>;
    /** As `url`, with a picture from a web address. */
    remoteUrl(owner: LoadOwner | null | undefined, address: Path): Promise<void>;
    /** As `url`, but sets the sprite's material. */
    QE_customMaterial(owner: LoadOwner | null | undefined, path: Path): Promise<void>;
  }
}

/** The path that each sprite was last asked to load. */
type Wishes = WeakMap<Sprite, Path>;
const pictures: Wishes = new WeakMap();
const materials: Wishes = new WeakMap();

const mayLoad = (owner: LoadOwner | null | undefined): owner is LoadOwner =>
  !managers.LoadUser.IS_LOADUSER_INTERRUPT(owner);

Sprite.prototype.url = function (owner, path) {
  return showAsset(this, pictures, owner, path, SpriteFrame, (frame) => (this.frame = frame));
};

Sprite.prototype.QE_customMaterial = function (owner, path) {
  return showAsset(this, materials, owner, path, Material, (material) => (this.material = material));
};

Sprite.prototype.remoteUrl = async function (owner, address) {
  if (!mayLoad(owner) || !IS_STR_VALUE(address)) return;
  pictures.set(this, address);
  const frame = await bundles.loadFile(address, SpriteFrame);
  if (frame === null || !isValid(this) || pictures.get(this) !== address) return;
  frame.packable = false;
  this.frame = frame;
};

async function showAsset<T extends Asset>(
  sprite: Sprite,
  wishes: Wishes,
  owner: LoadOwner | null | undefined,
  path: Path,
  type: AssetType<T>,
  show: (asset: T | null) => void,
): Promise<void> {
  if (!mayLoad(owner)) return;
  wishes.set(sprite, path);
  if (!path) return show(null);
  const asset = await managers.LoadUser.LOAD_TO_USER(owner, path, type);
  if (isValid(sprite) && wishes.get(sprite) === path) show(asset ?? null);
}
