import { AS_NEEDED, COLUMN, image, label, notice, screen, SCREENS, states } from '../../../kit';
import { node } from '../../../prefab';

const WIDTH = 340;
/** How far the arrow stands from the end of the bubble. */
const INSET = 44;

/** A short explanation below the thing that it explains. Its height depends on the text. */
const words = label({ name: 'words', style: 'light', wrap: WIDTH - 48, align: 'left' });
const ground = notice([WIDTH, 100]);
ground.node.set({ name: 'ground', anchor: [0.5, 1] });
ground.add(words);
ground.with('Layout', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 22,
  paddingBottom: 24,
});
const bg = node({ name: 'bg' }, [ground, image(`${SCREENS}/bubble_arrow`, { at: [0, -14] })]);
const aside = WIDTH / 2 - INSET;
const state = bg.with(
  'StateView',
  states({
    of: ground.node,
    at: [
      [aside, -26],
      [-aside, -26],
    ],
  }),
);

const root = screen(bg);
root.with('EntitySettingComp', { isOcclusion: false });
// a tap anywhere closes the bubble
root.with('EmptyCloseComp');

export default root.with('DecBubbleView', { bg, decLb: words, state });
