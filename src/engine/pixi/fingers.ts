import { touches } from '../touch/touches';
import type { CanvasWindow } from './CanvasWindow';

/** Brings fingers, the mouse and its wheel on the canvas to the nodes. */
export function followFingers(window: CanvasWindow): void {
  const { canvas } = window;
  const at = ({ clientX, clientY }: MouseEvent) => window.pointAt(clientX, clientY);
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId); // it also ends here when the finger leaves the canvas
    touches.start(event.pointerId, at(event));
  });
  canvas.addEventListener('pointermove', (event) => touches.move(event.pointerId, at(event)));
  canvas.addEventListener('pointerup', (event) => touches.end(event.pointerId, at(event)));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener(
    'wheel',
    (event) => {
      if (event.ctrlKey) return; // makes the page larger or smaller
      event.preventDefault();
      const place = at(event);
      // Pixels, as long as nobody asks for their unit.
      const pushed = window.pointAt(event.clientX - event.deltaX, event.clientY - event.deltaY);
      touches.wheel(place, pushed.minus(place));
    },
    { passive: false },
  );
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
}
