import { button, costLine, label, states } from '../../../../kit';
import { call, node } from '../../../../prefab';
import { giveBackTab, place } from './giveBack';

/* Resets a hero to level 1. */

const target = place(184, [0, 22]);
const words = label({ text: '选择2级以上的英雄', style: 'name', at: [0, -104] });
const chosen = label({ text: '重置后回到1级，星级不变', style: 'name', at: [0, -104] });
const stage = node({ name: 'stage', size: [720, 340] }, [target, words, chosen]);
const costItem = costLine({ name: 'cost', at: [-176, 6], width: 220 });
const reset = button('danger', { name: 'reset', text: '重置', width: 320, size: 'large', at: [140, 6] });

const { root, fields } = giveBackTab(3140030, stage, [costItem, reset]);
const upStateView = stage.with(
  'StateView',
  states({ of: words, shown: [true, false] }, { of: chosen, shown: [false, true] }),
);
const view = root.with('HeroResetTabUI', { ...fields, targetNode: target.node, upStateView, costItem });
reset.set({ clickEvents: [call(view, 'clickReset')] });
export default view;
