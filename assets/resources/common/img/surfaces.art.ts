import { type Picture, picture, sheet } from '../../../art';
import { type BarTone, barTones } from '../../../kit/colours';
import {
  barFill,
  barTrack,
  cloudScroll,
  dialogPicture,
  flagPicture,
  noticePicture,
  panelPicture,
  paperCloudsPicture,
  plaquePicture,
  rowPicture,
  sheetEndPicture,
  sheetPicture,
  signPicture,
  tabPicture,
  threadPicture,
  tipPicture,
} from '../../../kit/draw';
import { barHeights } from '../../../kit/measures';

const bars: Record<string, Picture> = {};
for (const [size, height] of Object.entries(barHeights)) {
  bars[`bar_${size}`] = barTrack(height);
  for (const tone of Object.keys(barTones) as BarTone[]) bars[`bar_${size}_${tone}`] = barFill(tone, height);
}

/** The ornament beside the titles of windows. */
const ornament = (mirrored: boolean) => picture([84, 40], cloudScroll(42, 23, 0.86, '#A8E6DA', mirrored));

export default sheet({
  panel: panelPicture(),
  paper_clouds: paperCloudsPicture(),
  dialog: dialogPicture(),
  paper: sheetPicture(),
  paper_end: sheetEndPicture(),
  plaque: plaquePicture(),
  plaque_small: plaquePicture(54),
  sign: signPicture(),
  notice: noticePicture(),
  tip: tipPicture(),
  thread: threadPicture(),
  flag: flagPicture(),
  scroll_left: ornament(false),
  scroll_right: ornament(true),
  tab: tabPicture(false),
  tab_on: tabPicture(true),
  row: rowPicture(),
  row_on: rowPicture('selected'),
  ...bars,
});
