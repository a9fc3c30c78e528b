import { avatar, COMMON, image, label, list, states } from '../../../kit';
import { node } from '../../../prefab';

/** The progress of the player's friends in the campaign. The player's own row is highlighted. */
const SIZE = [600, 60] as const;
const ground = image(`${COMMON}/row_on`, { name: 'own', size: SIZE, hidden: true });
const row = node({ size: SIZE }, [
  image(`${COMMON}/row`, { size: SIZE }),
  ground,
  label({ name: 'rankLb', style: 'heading', fontSize: 24, align: 'left', at: [-276, 0] }),
  avatar({ name: 'avatarComp', at: [-130, 0], scale: 0.46 }),
  label({ name: 'nameLb', style: 'body', align: 'left', at: [-92, 0] }),
  label({ name: 'valLb', style: 'sum', fontSize: 26, align: 'right', at: [276, 0] }),
]);
row.with('StateView', states({ of: ground, shown: [false, true] }));

const title = label({ text: '好友排名', style: 'light', fontSize: 22, at: [0, 68] });
const frdList = list({ size: [620, 126], gap: 6, row, at: [0, -11] });
export default node({ size: [620, 168] }, [title, frdList]).with('MLineFrdRankListComp', { frdList });
