import type { WebView } from '../WebView';
import { placeOnPage } from './placeOnPage';

/** Implements `WebView.open`: places an iframe over the view. The page in it has no access to the game. */
export const openWebView =
  (canvas: HTMLCanvasElement) =>
  (view: WebView): (() => void) => {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', 'allow-scripts allow-popups');
    frame.src = view.url;
    let request = 0;
    const follow = (): void => {
      const style = `${placeOnPage(view.node, canvas).css};border:0`;
      if (frame.style.cssText !== style) frame.style.cssText = style;
      request = requestAnimationFrame(follow);
    };
    follow();
    document.body.append(frame);
    return () => {
      cancelAnimationFrame(request);
      frame.remove();
    };
  };
