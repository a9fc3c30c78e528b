import type { Component, SceneNode } from '../../../src/engine';
import type { Handle } from '../../prefab';

/** Holds a piece at the upper edge of its parent, also on taller screens: so many units from edge to edge. */
export function atTop<T extends SceneNode | Component>(piece: Handle<T>, top = 0): Handle<T> {
  piece.with('Widget', { isAlignTop: true, top });
  return piece;
}

/** Holds a piece at the lower edge of its parent. */
export function atBottom<T extends SceneNode | Component>(piece: Handle<T>, bottom = 0): Handle<T> {
  piece.with('Widget', { isAlignBottom: true, bottom });
  return piece;
}
