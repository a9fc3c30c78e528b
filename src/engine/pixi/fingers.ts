import { touches } from '../touch/touches';
import type { CanvasWindow } from './CanvasWindow';

/** Brings fingers and the mouse on the canvas to the nodes. */
export function followFingers(window: CanvasWindow): void {
  const { canvas } = window;
  const at = ({ clientX, clientY }: PointerEvent) => window.pointAt(clientX, clientY);
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0) return;
    canvas.setPointerCapture(event.pointerId); // it also ends here when the finger leaves the canvas
    touches.start(event.pointerId, at(event));
  });
  canvas.addEventListener('pointermove', (event) => touches.move(event.pointerId, at(event)));
  canvas.addEventListener('pointerup', (event) => touches.end(event.pointerId, at(event)));
  canvas.addEventListener('pointercancel', (event) => touches.cancel(event.pointerId));
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
}
