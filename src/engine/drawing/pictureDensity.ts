import { display } from './display';

/** Beyond this, more pixels cost much and show little. */
const MOST = 2;
/** In steps, so that nearly equal screens get equal pictures. */
const STEP = 0.25;

/**
 * How many pixels a unit of a picture gets: as many as the largest window shows that this device allows. Phones can be
 * turned.
 */
export function pictureDensity(): number {
  const { width, height } = window.screen;
  const canTurn = navigator.maxTouchPoints > 0;
  // A window that is held upright shows the content over its whole width.
  const side = width < height || canTurn ? Math.min(width, height) : (height * 9) / 16;
  const pixels = (side / display.contentWidth) * Math.min(window.devicePixelRatio, MOST);
  return Math.min(Math.max(Math.ceil(pixels / STEP) * STEP, 1), MOST);
}
