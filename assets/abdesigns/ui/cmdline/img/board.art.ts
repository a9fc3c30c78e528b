import { each, type Picture, picture, sheet } from '../../../../art';
import {
  boardPicture,
  cellPicture,
  groupLightPicture,
  iconPicture,
  piecePicture,
  rockPicture,
} from '../../../../kit/draw';
import { boardGround, OVERHANG } from '../../../../kit/scenery';

const pieces: Record<string, Picture> = {};
for (const place of [1, 2, 3])
  for (const quality of [1, 2, 3, 4]) pieces[`piece_${place}_${quality}`] = piecePicture(place, quality);

export default sheet({
  ...pieces,
  night: picture([720, 890], boardGround(), { air: { bottom: OVERHANG } }),
  board: boardPicture(),
  ...each('cell_{0}', [0, 1], (odd) => cellPicture(odd === 1)),
  rock: rockPicture(),
  light: groupLightPicture(),
  axe: iconPicture('battle-axe', 'ember'),
  bow: iconPicture('lightning-bow'),
  flask: iconPicture('round-potion', 'sky'),
});
