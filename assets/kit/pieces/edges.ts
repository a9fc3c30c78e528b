import type { Component, SceneNode } from '../../../src/engine';
import type { Handle } from '../../prefab';

/** Holds a piece at the upper edge of its parent, also on taller screens: so many units from edge to edge. */
export function atTop<T extends SceneNode | Component>(piece: Handle<T>, top = 0): Handle<T> {
  piece.with('Widget', { isAlignTop: true, top });
  return piece;
}

/** As `atTop`, for the parts of a screen: they stay free of the phone's camera. */
export function belowNotch<T extends SceneNode | Component>(piece: Handle<T>, top = 0): Handle<T> {
  atTop(piece, top).with('SafeTopCamp');
  return piece;
}

/** Holds a piece at the lower edge of its parent. */
export function atBottom<T extends SceneNode | Component>(piece: Handle<T>, bottom = 0): Handle<T> {
  piece.with('Widget', { isAlignBottom: true, bottom });
  return piece;
}

/** Stretches a list between both edges of its parent: on taller screens it shows more. */
export function between<T extends SceneNode | Component>(
  list: Handle<T>,
  top: number,
  bottom: number,
): Handle<T> {
  list.with('Widget', { isAlignTop: true, top, isAlignBottom: true, bottom });
  list.child('view').with('Widget', { isAlignTop: true, isAlignBottom: true });
  return list;
}
