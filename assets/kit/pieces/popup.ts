import type { SceneNode, Sprite } from '../../../src/engine';
import type { EntityAnimType } from '../../../src/framework/ecs/EntityAnimType';
import { color, type Handle } from '../../prefab';
import { night } from '../colours';
import { screen } from './window';

const GROW: EntityAnimType.openAnim1 = 1;
const SHRINK: EntityAnimType.closeAnim2 = 2;

/**
 * The screen of a window that opens over others: these are dimmed, and a tap beside the window or on its close button
 * closes it.
 */
export function popup(window: Handle<Sprite>): Handle<SceneNode> {
  const root = screen(window);
  root.with('EntitySettingComp', {
    maskOpen: true,
    maskColor: color(`${night.veil}A6`),
    isOcclusion: false,
    animTypeOpen: GROW,
    animTypeClose: SHRINK,
  });
  root.with('EmptyCloseComp', { allowClickRect: window.node });
  const closers = window.source.children.filter(({ fields }) => fields.name === 'close');
  if (closers.length > 0) root.with('ClickOptComp', { optItems: [{ target: window.child('close') }] });
  return root;
}
