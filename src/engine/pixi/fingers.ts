import { touches } from '../touch/touches';
import type { CanvasWindow } from './CanvasWindow';

/** Passes touches, mouse and wheel events on the canvas to the nodes. */
export function followFingers(window: CanvasWindow): void {
  const { canvas } = window;
  const at = ({ clientX, clientY }: MouseEvent) => window.pointAt(clientX, clientY);
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId); // the canvas also hears the end when the finger has left it
    touches.start(event.pointerId, at(event), event.timeStamp);
  });
  canvas.addEventListener('pointermove', (event) => touches.move(event.pointerId, at(event)));
  canvas.addEventListener('pointerup', (event) => touches.end(event.pointerId, at(event), event.timeStamp));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener(
    'wheel',
    (event) => {
      if (event.ctrlKey) return; // this zooms the page
      event.preventDefault();
      const place = at(event);
      // The deltas are in pixels unless code reads `deltaMode`.
      const pushed = window.pointAt(event.clientX - event.deltaX, event.clientY - event.deltaY);
      touches.wheel(place, pushed.minus(place));
    },
    { passive: false },
  );
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
}
