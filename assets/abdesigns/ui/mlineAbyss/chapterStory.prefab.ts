import { between, COMMON, image, label, list, panel, popup, SCREENS } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';

/* The chapters that the player has reached, with their stories. */

const ROW = [608, 168] as const;

const sign = image(`${COMMON}/sign`, { name: 'cm_frame_zy_4', at: [-166, 50], size: [236, 44] }).add(
  label({ name: 'titleLb', style: 'sign', fontSize: 25 }),
);
const row = image(`${COMMON}/row`, { name: 'chapter', size: ROW }).add(
  image(`${SCREENS}/pass_last`, { name: 'zy_fonts_img2', at: [216, 0], scale: 0.62 }),
  sign,
  label({ name: 'descLb', wrap: 404, align: 'left', at: [-276, 18] }),
);
row.with('Button', { pressScale: PRESS_SCALE });
row.with('ListItem');

const listChapter = list({ size: [632, 830], edge: 12, row, selects: true });

export default popup(
  panel({ title: '章节', size: [672, 980], grows: true }, [between(listChapter, 104, 36)]),
).with('ChapterStoryUI', { listChapter });
