import { arrows, footChoices, heroScore, label, page, redDot, scene, sheet } from '../../../kit';
import { node } from '../../../prefab';
import { IMG, SHEET } from './pieces';

/* A weapon on its stage, with the pages for its upgrades on the sheet below. */

const rnLvup = redDot({ name: 'levelDot' });
const gradeDot = redDot({ name: 'gradeDot' });
const rnUp = gradeDot.with('RedNodeComp');
const btnScale = footChoices([
  { icon: `${IMG}/level`, text: '升级', red: rnLvup.node },
  { icon: `${IMG}/grade`, text: '突破', red: gradeDot.node },
  { icon: `${IMG}/wash`, text: '洗练' },
  { icon: `${IMG}/reset`, text: '重置' },
]);

const tabNodes = node({ name: 'tab', size: [720, 0] });
const arrowsBts = arrows({ at: [0, 196], width: 700 });
const title = label({ name: 'name', text: 300012, style: 'page' });
const score = heroScore({ at: [240, -44], width: 196 });

const root = page(
  {
    title,
    head: [score],
    scene: scene({ ground: `${IMG}/forge`, height: 830 }, []),
    foot: btnScale,
  },
  [sheet({ height: SHEET }, [tabNodes, arrowsBts])],
);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('WpMainUI', {
  tabNodes,
  lbTitle: title.get('LabelEx'),
  arrowsBts,
  btnTab,
  btnScale,
  rnLvup: rnLvup.node,
  rnUp,
  _heroScoreComp: score,
});
