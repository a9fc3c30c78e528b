import { arrows, footChoices, heroScore, label, page, redDot, scene, sheet, states } from '../../../kit';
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
    help: 3140022,
    head: [score],
    scene: scene({ ground: `${IMG}/forge`, height: 830 }, []),
    foot: btnScale,
  },
  [sheet({ height: SHEET }, [tabNodes, arrowsBts])],
);
const about = root.child('top/title/help').get('HelpComonent');
const help = root.with('StateView', states({ of: about, help: [3140022, 3140022, 3140023, 3140022] }));
const btnTab = root.with('Button/UIBtnTab');

export default root.with('WpMainUI', {
  tabNodes,
  lbTitle: title.get('LabelEx'),
  arrowsBts,
  btnTab,
  btnScale,
  rnLvup: rnLvup.node,
  rnUp,
  help,
  _heroScoreComp: score,
});
