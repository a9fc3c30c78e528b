import { COMMON, image, label, panel, popup, states } from '../../../kit';
import { diffBadge, rewards } from './pieces';

/* The current difficulty, and the next one below it. */

function item(name: string, y: number) {
  const titleLb = label({ name: 'title', style: 'heading', align: 'left', at: [-270, 62] });
  const diff = diffBadge({ at: [-168, -18] });
  const rewardList = rewards({ width: 330, scale: 0.8, at: [120, -14] });
  return image(`${COMMON}/row`, { name, at: [0, y], size: [600, 190] })
    .add(titleLb, diff, rewardList)
    .with('BeastIslandDiffItem', { diff, titleLb, rewardList });
}

const words = label({ text: '通过每个难度的最后一座岛，额外获得一次', style: 'caption', at: [0, 176] });
const curItem = item('current', 54);
const nextItem = item('next', -152);
const root = popup(panel({ title: '难度', size: [672, 600] }, [words, curItem, nextItem]));
const state = root.with(
  'StateView',
  states(
    {
      of: curItem,
      at: [
        [0, -40],
        [0, 54],
      ],
    },
    { of: nextItem, shown: [false, true] },
  ),
);
export default root.with('BeastIslandDiffLvView', { curItem, nextItem, state });
