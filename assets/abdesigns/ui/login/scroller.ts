import type { Label, SceneNode } from '../../../../src/engine';
import { type Handle, node } from '../../../prefab';

/** A long text that scrolls in a window of the given size. */
export function scroller(size: readonly [number, number], text: Handle<Label>) {
  const atTop = { anchor: [0.5, 1], size } as const;
  const contentNode: Handle<SceneNode> = node({ name: 'content', ...atTop }, [text]);
  const mask = node({ name: 'view', at: [0, size[1] / 2], ...atTop }, [contentNode]);
  mask.with('Mask');
  const view: Handle<SceneNode> = node({ size }, [mask]);
  view.with('ScrollView', { content: contentNode });
  return { view, contentNode };
}
