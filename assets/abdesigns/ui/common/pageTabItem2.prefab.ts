import { textStyles } from '../../../kit/pieces/text';
import { image, label, redDot, SCREENS, states, touchable } from '../../../kit';

/* A tab between pages with a name but no picture. */

const SIZE = [148, 100] as const;
const TALLER = 12;

const chosen = image(`${SCREENS}/page_tab_on`, {
  name: 'chosen',
  at: [0, TALLER / 2],
  size: [SIZE[0], SIZE[1] + TALLER],
});
const words = label({ name: 'Label', style: 'pageTab', size: [SIZE[0] - 20, 40] });
const dot = redDot({ name: 'redPoint', at: [SIZE[0] / 2 - 10, SIZE[1] / 2 - 8] });
dot.with('RedNodeComp');

const { pageTab: rest, pageTabOn: on } = textStyles;
const tab = touchable({ size: SIZE }, image(`${SCREENS}/page_tab`, { size: SIZE }), chosen, words, dot);
export default tab.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: words, colour: [rest.colour, on.colour], outline: [rest.outline[0], on.outline[0]] },
  ),
);
