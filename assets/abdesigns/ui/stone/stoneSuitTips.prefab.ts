import { dialog, image, itemHead, label, popup } from '../../../kit';

/* The details of a stone of which only the set is known. */

const ICONS = 'ui/icon/hero_stone';
const atc = itemHead({ at: [0, 130] });
const lbDec = label({ name: 'words', wrap: 488, align: 'left', at: [-244, 40] });
const lbX2 = label({ name: 'two', wrap: 420, align: 'left', at: [-176, -52] });
const lbX4 = label({ name: 'four', wrap: 420, align: 'left', at: [-176, -116] });

export default popup(
  dialog({ title: 7104028, size: [560, 480], close: true }, [
    atc,
    lbDec,
    image(`${ICONS}/ms_tz1`, { at: [-216, -66] }),
    lbX2,
    image(`${ICONS}/ms_tz2`, { at: [-216, -130] }),
    lbX4,
  ]),
).with('HeroStoneSuitTipUI', { atc, lbDec, lbX2, lbX4 });
