import { type SceneNode, type SceneTouch, touches } from '../../engine';

const EVENTS = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel', 'touch-wheel'] as const;

const pass = (touch: SceneTouch): void => {
  touch.preventSwallow = true;
};

/** Makes the node receive all touches without keeping them from what is below it. */
export function letTouchesThrough(node: SceneNode, receiver: object): void {
  touches.watchWith(node);
  for (const event of EVENTS) node.on(event, pass, receiver);
}
