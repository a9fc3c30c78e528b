import { SizeMode, Sprite } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { ADD_TO_SYSNODE } from '../../framework/ecs/sysNode';

/** Returns a sprite of the canvas's size behind the screen's content; null if the screen is closing. */
export function backdropOf(entity: Entity, name: string): Sprite | null {
  const node = ADD_TO_SYSNODE(entity, name);
  if (node === null) return null;
  const sprite = node.getComponent(Sprite) ?? node.addComponent(Sprite);
  sprite.sizeMode = SizeMode.CUSTOM;
  return sprite;
}
