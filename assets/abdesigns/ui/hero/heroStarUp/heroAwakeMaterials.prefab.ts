import { button, empty, list, panel, popup, states } from '../../../../kit';

/* Chooses the heroes that one place of an awakening consumes. */

const heroList = list({
  size: [624, 620],
  at: [0, -4],
  grid: true,
  gap: 22,
  edge: 26,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const btnSure = button('yellow', { name: 'sure', text: 70010, width: 260, at: [0, -364] });
const nobody = empty('', { name: 'nobody', hidden: true });

const root = popup(panel({ title: '选择材料', size: [672, 880] }, [heroList, nobody, btnSure]));
const rootState = root.with('StateView', states({ of: nobody, shown: [true, false] }));
export default root.with('HeroAwakeMaterialsUI', {
  heroList,
  btnSure,
  nobodyLb: nobody.child('Label').get('Label'),
  rootState,
});
