import { AS_NEEDED, button, COLUMN, dialog, image, label, popup, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { call, node } from '../../../../prefab';
import { changeRow, column, costField, line } from '../growth';

/* The question before a breakthrough: the gains of the next level, and its price. */

const WIDTH = 680;

const titleLb = label({ style: 'plaque', size: [220, 44] });
const level = (at: readonly [number, number], colour?: string) =>
  label({ style: 'sum', fontSize: 40, at, ...(colour && { colour }) });
const [propLvCurLb, propLvNextLb] = [level([-70, 0]), level([70, 0], textColours.enough)];
const propLvNode = node({ name: 'level', size: [300, 56] }, [
  label({ text: 200010, style: 'body', at: [-150, 0] }),
  propLvCurLb,
  image('ui/common/img/becomes', { scale: 0.5 }),
  propLvNextLb,
]);

const propLayout = column(changeRow({ width: 480, icon: true }), { name: 'properties' });
const skillLayout = line(null, { name: 'skills', height: 88 });
const skillPart = node({ name: 'skillPart', size: [480, 100] }, [skillLayout]);
const costLayout = line(costField(), { name: 'costs', gap: 8 });

const confirm = button('yellow', { name: 'confirm', text: 200013, width: 260 });
const window = dialog({ title: titleLb, size: [WIDTH, 620], close: true }, [
  propLvNode,
  propLayout,
  skillPart,
  costLayout,
  confirm,
]);
window.with('LayoutEx', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 56,
  paddingBottom: 36,
  spacingY: 16,
});

const root = popup(window);
const hasSkillState = root.with('StateView', states({ of: skillPart, shown: [true, false] }));
const view = root.with('HeroLvTopView', {
  titleLb,
  propLvNode,
  propLvCurLb,
  propLvNextLb,
  propLayout,
  hasSkillState,
  skillLayout,
  costLayout,
});
confirm.set({ clickEvents: [call(view, 'clickConfirm')] });
export default view;
