import {
  AS_NEEDED,
  button,
  GRID,
  image,
  label,
  labelOf,
  LINE,
  list,
  panel,
  popup,
  sideBySide,
  states,
} from '../../../kit';
import { node } from '../../../prefab';
import { boost } from './boost';

/* Chooses the heroes of a trial. While the trial runs, its camp is shown in place of the list of heroes. */

const lbName = label({ name: 'name', style: 'title' });
const lbTeamDec = label({ name: 'teams', style: 'caption', align: 'left', at: [-296, 414] });
const lbTime = label({ name: 'time', style: 'sum', align: 'right', at: [296, 414] });

const loEmBattle = node({ name: 'places', at: [0, 232], size: [536, 322] });
loEmBattle.with('Layout', { type: GRID, spacingX: 12, spacingY: 10 });

const lbCondition = label({ name: 'wants', text: '需要', style: 'heading', fontSize: 24 });
const loStars = node({ name: 'stars', size: [0, 52] });
loStars.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 4, alignVertical: true });
const lbAllStar = label({ name: 'sum', style: 'sum', fontSize: 26 });
const needs = sideBySide({ name: 'needs', at: [0, 44], gap: 12 }, [
  lbCondition,
  loStars,
  label({ text: 3080021, style: 'heading', fontSize: 24 }),
  lbAllStar,
]);

const c50 = boost({ name: 'camp_out_item50', at: [-154, -32] });
const c100 = boost({ name: 'camp_out_item100', at: [154, -32] });
const btOne = button('blue', { name: 'pick', text: '一键选择', width: 230, at: [-124, -126] });
const btStart = button('yellow', { name: 'go', width: 230, at: [124, -126] });

const lsHeros = list({
  name: 'heroes',
  size: [632, 318],
  at: [0, -346],
  grid: true,
  gap: [9, 24],
  edge: 8,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const away = node({ name: 'away', at: [0, -344], size: [600, 300], hidden: true }, [
  image('ui/camp/img/camp_1', { at: [0, 90], scale: 0.84 }),
]);
away.with('Mask');

const root = popup(
  panel({ title: lbName, size: [672, 1060] }, [
    lbTeamDec,
    lbTime,
    loEmBattle,
    needs,
    c50,
    c100,
    btOne,
    btStart,
    lsHeros,
    away,
  ]),
);
root.with(
  'StateView',
  states(
    { of: lsHeros, shown: [true, false] },
    { of: away, shown: [false, true] },
    { of: btOne, shown: [true, false] },
    {
      of: btStart,
      at: [
        [124, -126],
        [0, -126],
      ],
    },
  ),
);
export default root.with('CampSendUI', {
  c50,
  c100,
  lbTeamDec,
  lbCondition,
  loStars,
  lbAllStar,
  loEmBattle,
  lsHeros,
  btOne,
  btStart,
  lbName,
  lbBtn: labelOf(btStart),
  lbTime,
});
