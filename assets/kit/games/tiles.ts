import { blur, box, fade, group, outline, path, picture } from '../../art';
import { coral, gold, ink, mix, paper, teal } from '../colours';
import { boxesIn, faint, gloss, goldWire, shadow } from '../draw';
import { type ToyName, toys } from './toys';

/** The size of a tile, as the maps of the levels expect it: eight tiles side by side fill a screen. */
export const TILE = { width: 90, height: 96 } as const;
/** Height of a tile's side, which is visible below its face. */
const LIP = 11;
/** The middle of a tile's face, measured from the upper edge. */
const MIDDLE = 4 + (TILE.height - LIP - 3) / 2;

/** A thick tile of ivory. Its toy is another picture on top. */
export function tilePicture() {
  const { width, height } = TILE;
  const face = height - LIP - 3;
  return picture(
    [width, height],
    box(4, 8, width - 8, height - 4, 16, ink, shadow(0.4, 3)) +
      box(1, 1, width - 2, height - 2, 6, ink, faint(0.6)) +
      box(0.5, 0.5, width - 1, height - 1, 16, ink) +
      box(4, 5, width - 8, height - 9, 13, fade('#5BB8A8', '#1F7F86')) +
      box(4, 4, width - 8, face, 13, fade(paper.light, paper.middle, mix(paper.middle, paper.dark, 0.7))) +
      box(5.5, 5.5, width - 11, face - 3, 11.5, 'none', `${outline('#fff', 3)} ${faint(0.9)}`) +
      path(`M14 8H${width - 14}Q${width - 9} 12 ${width - 9} 24Q45 34 9 24Q9 12 14 8Z`, gloss(0.8, 0)),
    { air: { left: 3, right: 3, bottom: 8 } },
  );
}

/** A toy on a tile, in a picture as large as the tile. */
export const tileToy = (toy: ToyName) =>
  picture([TILE.width, TILE.height], group(TILE.width / 2, MIDDLE, toys[toy](), { scale: 0.76 }));

/** Light over a tile that is being cleared. */
export const tileLight = () =>
  picture([TILE.width, TILE.height], box(4, 4, TILE.width - 8, TILE.height - 8, 13, '#FFFDF0'));

/** The button of a tool, 100 wide. */
export const tileTool = () =>
  picture(
    [100, 96],
    box(3, 8, 94, 90, 28, ink, shadow(0.45, 4)) +
      box(0, 0, 100, 96, 28, ink) +
      box(3.5, 3.5, 93, 89, 24.5, goldWire) +
      box(8.5, 8.5, 83, 79, 19.5, teal.deep) +
      box(10, 16, 80, 70, 18, fade(teal.dark, '#0E4A62')) +
      box(10, 10, 80, 70, 18, fade('#7FDCD0', teal.middle, teal.dark)) +
      path('M20 14H80Q86 18 86 32Q50 44 14 32Q14 18 20 14Z', gloss(0.5, 0.04)),
    { air: { left: 4, right: 4, bottom: 12 } },
  );

/** The number of tiles that fit into the tray. */
const PLACES = 7;
/** Distance from the side of the tray to its first tile. */
export const TRAY_EDGE = 18;
export const TRAY = [PLACES * TILE.width + 2 * TRAY_EDGE, 136] as const;

/** The tray in which taken tiles wait for equal ones. */
export function trayPicture() {
  const [width, height] = TRAY;
  const inset = boxesIn(width, height);
  const place = (i: number) => {
    const x = TRAY_EDGE + i * TILE.width;
    return (
      box(x + 3, 21, TILE.width - 6, 94, 17, ink, faint(0.55)) +
      box(x + 5, 24, TILE.width - 10, 90, 15, fade('#082E42', '#0E4C66')) +
      box(x + 6.5, 112, TILE.width - 13, 3, 1.5, '#7FE0D4', faint(0.35))
    );
  };
  return picture(
    TRAY,
    box(4, 12, width - 8, height - 4, 30, ink, shadow(0.5, 7)) +
      inset(0, 30, ink) +
      inset(4, 26, goldWire) +
      inset(9, 21, gold.deep) +
      inset(11, 19, fade(teal.light, teal.middle, teal.dark)) +
      Array.from({ length: PLACES }, (_, i) => place(i)).join(''),
    { air: { left: 10, right: 10, bottom: 22 } },
  );
}

/** The warning light around the tray when only one place is left. */
export const trayWarning = () => {
  const [width, height] = TRAY;
  const ring = (by: number, colour: string, more: string) =>
    box(by, by, width - 2 * by, height - 2 * by, 30 - by, 'none', `${outline(colour, 9)} ${more}`);
  return picture(TRAY, ring(0, coral.middle, blur(8)) + ring(3, coral.light, ''), { air: 24 });
};
