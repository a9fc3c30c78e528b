import { AS_NEEDED, button, COMMON, image, label, LINE, list, lock, SCREENS, states } from '../../../kit';
import { node } from '../../../prefab';

/*
 * A mission of a daily copy.
 */

const SIZE = [688, 150] as const;

const icon = image('ui/dailyCopy/img3/rcfb_fonts_img01', { name: 'bgSp2', at: [-284, 0], size: [92, 92] });
const tag = node({ name: 'img_tag', at: [-222, 42] }, [
  label({ name: 'label_rank', style: 'heading', align: 'left' }),
]);
const power = node({ name: 'Layout', anchor: [0, 0.5], at: [-22, 42], size: [0, 34] }, [
  label({ name: 'advised', text: '推荐', style: 'caption' }),
  image(`${SCREENS}/swords`, { name: 'swords', size: [30, 30] }),
  label({ name: 'combatLb', style: 'sum', fontSize: 23, align: 'left' }),
]);
power.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 6, alignVertical: true });

const rewards = list({
  name: 'list_rewards',
  size: [300, 92],
  gap: -24,
  row: 'ui/commonDuel/assets/assetItem',
  at: [-74, -24],
});
rewards.child('view/content').get('Layout').set({ type: LINE });
rewards.child('view').with('Widget', { isAlignLeft: true, isAlignRight: true });
rewards.get('ScrollView').set({ horizontal: true, vertical: false });
rewards.with('AssetShowList', { scaleItem: 0.66 });

const sweep = button('green', { name: 'btn_clear', text: '扫荡', width: 160, at: [246, 0] });
const fight = button('yellow', { name: 'btn_challenge', text: '挑战', width: 160, at: [246, 0] });
const closed = lock({ name: 'lock', at: [246, 22] });
const opens = label({ name: 'label_open', style: 'caption', at: [246, -24], size: [170, 32] });
const won = image(`${SCREENS}/got`, { name: 'won', at: [-252, -32], scale: 0.56 });

const ground = image(`${COMMON}/row`, { name: 'img_bg', size: SIZE }).add(
  icon,
  won,
  tag,
  power,
  rewards,
  sweep,
  fight,
  closed,
  opens,
);
const root = node({ size: SIZE }, [ground]);
/** The states: open, won, and locked. */
export default root.with(
  'StateView',
  states(
    { of: icon, grey: [false, false, true] },
    { of: won, shown: [false, true, false] },
    { of: sweep, shown: [false, true, false] },
    { of: fight, shown: [true, false, false] },
    { of: closed, shown: [false, false, true] },
    { of: opens, shown: [false, false, true] },
  ),
);
