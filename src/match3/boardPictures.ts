import { ClipPlayer, type SceneNode, type Sprite, SpriteFrame } from '../engine';
import { LoadMgr } from '../framework/loader/LoadMgr';
import type { LoadOwner } from '../framework/managers';
import { XiaoData } from './XiaoData';

/** The scale at which a node fills a cell. */
export const cellScale = ({ width }: SceneNode): number => (width > 0 ? XiaoData.GridWidth / width : 1);

/** Shows a picture. Until it is loaded the sprite stays empty, so that it never shows the picture of another piece. */
export function showPicture(sprite: Sprite, owner: LoadOwner, path: string | null | undefined): void {
  sprite.frame = LoadMgr.inst.get(path, SpriteFrame);
  void sprite.url(owner, path);
}

/** The clip player of an effect, on its root or on a node below. */
export const playerOf = (node: SceneNode): ClipPlayer | undefined => node.findComponents(ClipPlayer)[0];
