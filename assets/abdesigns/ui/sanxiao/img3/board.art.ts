import { each, type Sheet, sheet } from '../../../../art';
import {
  countGround,
  edgePicture,
  floorPicture,
  greyPicture,
  innerCornerPicture,
  lockOverPicture,
  onCells,
  organPicture,
  outerCornerPicture,
  piecePicture,
  rockPicture,
  waitingPicture,
} from '../../../../kit/draw';

const QUALITIES = [1, 2, 3, 4, 5];

/** The grounds of hero pieces, by position in the line-up and by quality. */
const pieces: Sheet = Object.assign(
  {},
  ...[1, 2, 3].map((place) => ({
    ...each(`zhandou_type${place}_0{0}`, QUALITIES, (quality) => piecePicture(place, quality)),
    ...each(`hc_type${place}_0{0}`, QUALITIES, (quality) => countGround(place, quality)),
  })),
);

export default sheet(
  onCells({
    ...pieces,
    floor: floorPicture(),
    grey: greyPicture(),
    ...each('zhandou_daojukuang_0{0}', [6, 7, 8], organPicture),
    zhandou_daojukuang_b_01: rockPicture(),
    zhandou_daojukuang_b_02: lockOverPicture(),
    zhandou_daojukuang_b_06: waitingPicture(),
    zhandou_ui_18: edgePicture(),
    zhandou_ui_19: outerCornerPicture(),
    zhandou_ui_20: innerCornerPicture(),
  }),
);
