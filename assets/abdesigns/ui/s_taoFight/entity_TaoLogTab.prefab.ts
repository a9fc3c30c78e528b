import { atTop, label, LINE, panel, popup, redDot, tab } from '../../../kit';
import { TAB_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';

/*
 * A window with tabs, used for the logs, the rankings and the rewards of the territory war.
 */

const title = label({ name: 'title', style: 'title' });
const first = tab('', { width: 192 });
first.add(redDot({ name: 'redPoint', at: [86, TAB_HEIGHT / 2 - 8] }).with('RedNodeComp'));
const kinds = node({ name: 'tabs', size: [608, TAB_HEIGHT] }, [first]);
kinds.with('Layout', { type: LINE, spacingX: 8, alignHorizontal: true, alignVertical: true });
const group = kinds.with('Button/UIBtnTab');
const content = node({ name: 'content', size: [640, 820] });
content.with('Widget', { isAlignTop: true, top: 190, isAlignBottom: true, bottom: 40 });

export default popup(
  panel({ title, help: 3140056, size: [672, 1060], grows: true }, [atTop(kinds, 104), content]),
).with('TaoLogTabEntityView', {
  v_lbl_title_: title,
  v_node_tabs_: kinds,
  v_node_content_: content,
  v_uibtntab_tab_: group,
});
