import type { Component, SceneNode } from '../../../src/engine';
import type { Handle } from '../../prefab';

/** Keeps a piece `top` units below the upper edge of its parent, also on taller screens. */
export function atTop<T extends SceneNode | Component>(piece: Handle<T>, top = 0): Handle<T> {
  piece.with('Widget', { isAlignTop: true, top });
  return piece;
}

/** As `atTop`, for pieces at the edge of the screen: on phones with a notch they stand below it. */
export function belowNotch<T extends SceneNode | Component>(piece: Handle<T>, top = 0): Handle<T> {
  atTop(piece, top).with('SafeTopCamp');
  return piece;
}

/** Keeps a piece `bottom` units above the lower edge of its parent. */
export function atBottom<T extends SceneNode | Component>(piece: Handle<T>, bottom = 0): Handle<T> {
  piece.with('Widget', { isAlignBottom: true, bottom });
  return piece;
}

/** Stretches a list between the upper and the lower edge of its parent: taller screens show more rows. */
export function between<T extends SceneNode | Component>(
  list: Handle<T>,
  top: number,
  bottom: number,
): Handle<T> {
  list.with('Widget', { isAlignTop: true, top, isAlignBottom: true, bottom });
  list.child('view').with('Widget', { isAlignTop: true, isAlignBottom: true });
  return list;
}
