import {
  assetItem,
  button,
  COMMON,
  countDown,
  dialog,
  image,
  label,
  popup,
  sideBySide,
  states,
} from '../../../kit';
import { node } from '../../../prefab';
import { lineOf } from '../mlineAbyss/idleParts';

/** Finishes a mission at once, for a price. */
const item = assetItem({ at: [0, 176] });
const time = countDown({ at: [0, 92] });
const dec1 = label({ name: 'words', style: 'body', wrap: 460, at: [0, 66] });
const heroNode = lineOf([], [0, -58], 14);
heroNode.set({ scale: 0.8 });
const costLb = label({ name: 'cost', style: 'sum', align: 'left', at: [8, 0] });
const price = node({ name: 'price', at: [0, -150] }, [
  image(`${COMMON}/diamond`, { at: [-22, 0], size: [40, 40] }),
  costLb,
]);
const fastBtn = button('yellow', { name: 'fast', text: '立即完成', width: 210 });
const confirmBtn = button('blue', { name: 'watch', text: '看视频', width: 210 });

const window = dialog({ title: '任务进行中', size: [560, 600], close: true }, [
  item,
  time,
  dec1,
  heroNode,
  price,
  sideBySide({ at: [0, -214] }, [confirmBtn, fastBtn]),
]);
const root = popup(window);
const look = root.with(
  'StateView',
  states(
    { of: confirmBtn, shown: [true, false] },
    // above the button that costs it
    {
      of: price,
      at: [
        [113, -150],
        [0, -150],
      ],
    },
  ),
);
export default root.with('MissionDialogUI', {
  look,
  time,
  assetItem: item,
  dec1,
  costLb,
  fastBtn,
  confirmBtn,
  heroNode,
});
