import { clock, type SceneNode, type SceneTouch, type Timer } from '../../engine';

/** Milliseconds until a finger rests. */
const LONG = 250;

/** Calls when a finger rests on the node without moving. */
export function onLongPress(node: SceneNode, call: () => void): void {
  let timer: Timer | null = null;
  const stop = (): void => {
    timer?.stop();
    timer = null;
  };
  node.on('touch-start', () => {
    stop();
    timer = clock.after(LONG, () => {
      timer = null;
      if (node.activeInHierarchy) call();
    });
  });
  node.on('touch-move', ({ delta }: SceneTouch) => {
    // A finger that only presses harder still rests.
    if (delta.x !== 0 || delta.y !== 0) stop();
  });
  node.on('touch-end', stop);
  node.on('touch-cancel', stop);
}
