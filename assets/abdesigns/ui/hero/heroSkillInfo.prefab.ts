import { AS_NEEDED, COLUMN, dialog, heroSkill, label, popup, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';

/* The effects of a skill at each of its levels. */

const WIDTH = 560;
const LEFT = -WIDTH / 2;

const skillItem = heroSkill({ at: [LEFT + 50, 0] });
const nameLb = label({ style: 'heading', align: 'left', at: [LEFT + 116, 24] });
const typeLb = label({ style: 'caption', align: 'left', at: [LEFT + 116, -16] });
const unlockLb = label({ style: 'caption', colour: textColours.lacking, align: 'right', at: [-LEFT, -16] });
const head = node({ name: 'head', size: [WIDTH, 124] }, [skillItem, nameLb, typeLb, unlockLb]);

const level = label({
  name: 'lv',
  style: 'sum',
  fontSize: 23,
  align: 'left',
  at: [LEFT, 0],
  size: [120, 34],
});
const words = node({ name: 'des', anchor: [0, 0.5], at: [LEFT, 0], size: [WIDTH, 34] });
words.with('RichText', { fontSize: 23, lineHeight: 34, maxWidth: WIDTH });
const row = node({ name: 'row', size: [WIDTH, 68] }, [level, words]);
row.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED });
const desLayout = node({ name: 'levels', size: [WIDTH, 68] }, [row]);
desLayout.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 12 });

const exLb = label({ style: 'caption' });
const exNode = node({ name: 'note', size: [WIDTH, 40] }, [exLb]);

const window = dialog({ title: '技能', size: [WIDTH + 80, 400], close: true }, [head, desLayout, exNode]);
window.with('LayoutEx', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 60,
  paddingBottom: 40,
  spacingY: 14,
});
const root = popup(window);
root.with('StateView', states({ of: unlockLb, shown: [false, true] }));

export default root.with('HeroSkillInfoUI', {
  skillItem: skillItem.node,
  nameLb,
  unlockLb,
  typeLb,
  desLayout,
  exNode,
  exLb,
});
