import { type AssetType, clock, SpriteFrame } from '../../engine';
import type { Entity } from '../ecs/Entity';
import { LOAD_TO_USER } from './LoadUser';

/** Milliseconds for which a page that is otherwise ready waits for a file. On a bad line, one can take minutes. */
const PATIENCE = 1000;

/**
 * For `onLoadBefore`: the page opens with this picture or other file, but without it if it comes much later, by default
 * 1 s after everything else.
 */
export function showAfterFile(
  page: Entity,
  path: string,
  type: AssetType = SpriteFrame,
  patience = PATIENCE,
): void {
  const loading = LOAD_TO_USER(page, path, type);
  page.showAfter(() => Promise.race([loading, clock.sleep(patience)]));
}
