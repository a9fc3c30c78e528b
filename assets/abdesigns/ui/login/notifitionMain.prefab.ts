import { closeButton, COMMON, image, label, panel, screen, veil } from '../../../kit';
import { node } from '../../../prefab';
import { scroller } from './scroller';

/** The operators' notices, each with its own tab. */
const WIDTH = 146;
const tab = (i: number) => {
  const size = [WIDTH, 72] as const;
  const defSp = image(`${COMMON}/tab`, { size });
  const selectSp = image(`${COMMON}/tab_on`, { size });
  const defTx = label({ style: 'tab', size: [WIDTH - 20, 36] });
  const selectTx = label({ style: 'tabOn', size: [WIDTH - 20, 36] });
  const place = node({ at: [(i - 1.5) * 154, 306], size }, [defSp, selectSp, defTx, selectTx]);
  const btn = place.with('Button');
  return place.with('login/UINotifitionBtn', { defSp, selectSp, defTx, selectTx, btn });
};
const btn = [0, 1, 2, 3].map(tab);
const title = label({ style: 'title' });
const btnClose = closeButton();
const richTx = label({ wrap: 600, align: 'left', anchor: [0.5, 1] });
const { view, contentNode } = scroller([608, 620], richTx);
const wb = node({ at: [0, -54], size: [608, 620] }).with('WebView');

export default screen(
  veil(),
  panel({ title, size: [672, 880], close: btnClose }, [...btn, view.set({ at: [0, -54] }), wb]),
).with('login/UINotifitionMain', { wb, richTx, contentNode, scrollNode: view, btn, btnClose, title });
