import type { SceneNode, SceneTouch } from '../../engine';

const EVENTS = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel', 'touch-wheel'] as const;

const pass = (touch: SceneTouch): void => {
  touch.preventSwallow = true;
};

/** The node hears of all touches, and so does what lies below it. */
export function letTouchesThrough(node: SceneNode, receiver: object): void {
  for (const event of EVENTS) node.on(event, pass, receiver);
}
