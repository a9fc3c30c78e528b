import { sounds } from '../audio/sounds';
import { clock, othersTurn } from '../time/Clock';
import { frames } from '../time/FrameLoop';
import { FontWidths } from '../text/FontWidths';
import { prepareWords } from '../text/prepareWords';
import { touches } from '../touch/touches';
import { CanvasWindow } from './CanvasWindow';
import { followFingers } from './fingers';
import { widthOf } from './letters';
import { makeMirror } from './makeMirror';
import type { Mirror } from './Mirror';

let mirror: Mirror | null = null;

/**
 * Shows the running scene on a canvas, from now on, and brings it the player's fingers. Time and sound stand while nobody
 * sees the page. Call it once, before the first scene; it rejects where there is no WebGL.
 */
export async function startScreen(canvas: HTMLCanvasElement): Promise<void> {
  prepareWords();
  // A slow phone has just taken in the code, and stands still for each of these steps.
  await othersTurn();
  const brush = document.createElement('canvas').getContext('2d')!;
  FontWidths.ofSystem = (char, family, weight) => widthOf(brush, char, family, weight);
  mirror = await makeMirror(canvas);
  const fonts = FontWidths.families.map((name) => () => void FontWidths.of(name, 400));
  for (const prepare of [...fonts, ...mirror.preparations]) {
    await othersTurn();
    prepare();
  }
  await othersTurn();
  const window = new CanvasWindow(canvas, (pixelRatio) => mirror!.resize(pixelRatio));
  window.follow();
  followFingers(window);
  canvas.addEventListener('webglcontextrestored', () => mirror!.restore());
  document.addEventListener('visibilitychange', followVisibility);
  followVisibility();
  showFrames();
  await othersTurn();
}

/** Adds a style sheet with fonts; texts that can use them are drawn again. */
export function addFonts(address: string): Promise<void> {
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = address;
  // For no screen: the browser takes a sheet in when it next draws, and a long one not in the middle of a picture.
  link.media = 'print';
  // Of two sheets that name a character's font the later one counts: the first to be there keeps its own.
  document.head.prepend(link);
  return new Promise((resolve) => {
    link.onload = async () => {
      link.media = 'all';
      document.fonts.check('1px serif');
      await othersTurn();
      mirror?.pen.texts.renewFonts();
      resolve();
    };
    link.onerror = () => resolve(); // texts stay readable in the system's font
  });
}

/** Resolves once the scene as it is now stands on the screen, every text in its own font: for pictures of it. */
export async function allDrawn(): Promise<void> {
  const nextDrawing = (): Promise<void> => new Promise((resolve) => frames.afterDraw(resolve));
  do await nextDrawing();
  while (mirror!.pen.texts.isWaiting);
  await nextDrawing();
}

/** While nobody sees the page all stands still together: touches, time and sound. They go on together, with a new picture. */
function followVisibility(): void {
  if (document.hidden) {
    touches.cancelAll();
    clock.pause();
    sounds.speaker?.pause();
  } else {
    clock.run();
    sounds.speaker?.resume();
    mirror?.refresh();
  }
}

function showFrames(): void {
  frames.stop();
  frames.draw = () => mirror!.draw();
  const show = (): void => {
    requestAnimationFrame(show);
    frames.show();
  };
  requestAnimationFrame(show);
}
