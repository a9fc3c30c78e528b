import { display } from './display';

/** The highest density: more pixels cost much and show little. */
const MOST = 2;
/** Densities are rounded up to this step, so that nearly equal screens get equal pictures. */
const STEP = 0.25;

/** Pixels per design unit of a picture: as many as the largest possible window shows. Phones can be turned. */
export function pictureDensity(): number {
  const { width, height } = window.screen;
  const canTurn = navigator.maxTouchPoints > 0;
  // An upright window shows the content over its whole width.
  const side = width < height || canTurn ? Math.min(width, height) : (height * 9) / 16;
  const pixels = (side / display.contentWidth) * Math.min(window.devicePixelRatio, MOST);
  return Math.min(Math.max(Math.ceil(pixels / STEP) * STEP, 1), MOST);
}
