import { ClipPlayer, type SceneNode, type Sprite, SpriteFrame } from '../engine';
import { LoadMgr } from '../framework/loader/LoadMgr';
import type { LoadOwner } from '../framework/managers';
import { XiaoData } from './XiaoData';

/** How much larger or smaller a thing must be to fill a cell. */
export const cellScale = ({ width }: SceneNode): number => (width > 0 ? XiaoData.GridWidth / width : 1);

/** Shows a picture at once if it was shown before; the sprite never keeps that of another piece meanwhile. */
export function showPicture(sprite: Sprite, owner: LoadOwner, path: string | null | undefined): void {
  sprite.frame = LoadMgr.inst.get(path, SpriteFrame);
  void sprite.url(owner, path);
}

/** What moves an effect: on its root, or a little below. */
export const playerOf = (node: SceneNode): ClipPlayer | undefined => node.findComponents(ClipPlayer)[0];
