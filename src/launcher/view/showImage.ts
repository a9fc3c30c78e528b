import { isValid, type Sprite, SpriteFrame } from '../../engine';
import { LoadMgr } from './LoadMgr';

/** The path that each sprite was last asked to show */
const wanted = new WeakMap<Sprite, string>();

/** Shows an image once it is loaded, unless the sprite has been asked to show another one by then. */
export async function showImage(sprite: Sprite, path: string): Promise<void> {
  wanted.set(sprite, path);
  const frame = await LoadMgr.getInstance().onLoadAsset(`${path}/spriteFrame`, SpriteFrame);
  if (isValid(sprite) && wanted.get(sprite) === path) sprite.frame = frame;
}
