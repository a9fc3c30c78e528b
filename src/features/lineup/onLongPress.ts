import { clock, type SceneNode, type SceneTouch, type Timer } from '../../engine';

/** Milliseconds until a touch counts as a long press. */
const LONG = 250;

/** Calls `call` after a long press without movement. */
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
    // Some events only report more pressure: these don't end the long press.
    if (delta.x !== 0 || delta.y !== 0) stop();
  });
  node.on('touch-end', stop);
  node.on('touch-cancel', stop);
}
