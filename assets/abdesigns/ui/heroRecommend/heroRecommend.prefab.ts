import {
  AS_NEEDED,
  between,
  button,
  COLUMN,
  COMMON,
  GRID,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  redDot,
  SCREENS,
  states,
} from '../../../kit';
import { buttonTones } from '../../../kit/colours';
import { type AnyHandle, type Handle, node } from '../../../prefab';

/* Recommended teams for each stage of the game. A tap unfolds a stage or a team. */

const WIDTH = 608;
const { blue, green, disabled } = buttonTones;

const dot = (at: readonly [number, number]): AnyHandle => {
  const spot: Handle<Components['Sprite']> = redDot({ at });
  spot.with('RedNodeComp');
  return spot;
};
const arrow = (at: readonly [number, number], scale = 0.5) =>
  image(`${SCREENS}/drop`, { name: 'cm_btn_down', at, scale });

// a team
const teamArrow = arrow([250, 0]);
const area = image(`${COMMON}/row`, { name: 'click_area', size: [WIDTH - 24, 84] }).add(
  label({ name: 'name', style: 'heading', align: 'left', at: [-262, 0] }),
  teamArrow,
  dot([280, 30]),
);
const layout = node({ name: 'layout', at: [0, -204], size: [524, 300] });
layout.with('Layout', { type: GRID, spacingX: 24, spacingY: 16 });
const rewards = node({ name: 'rewards', at: [-262, -416], anchor: [0, 0.5], size: [0, 90] });
rewards.with('Layout', {
  type: LINE,
  resizeMode: AS_NEEDED,
  spacingX: 8,
  affectedByScale: true,
  alignVertical: true,
});
const claim = button('green', { name: 'get_btn', text: '领取', width: 170, size: 'small', at: [180, -416] });
claim.add(dot([78, 30]));
const words = claim.child('Label').get('Label');
const team = node({ name: 'team', anchor: [0.5, 1], size: [WIDTH - 24, 470] }, [
  label({ name: 'des', align: 'left', at: [-262, -28], size: [524, 40] }),
  layout,
  rewards,
  label({ text: '集齐这些英雄，\n星级如图即可领取', style: 'caption', fontSize: 20, at: [-46, -416] }),
  claim,
]);
team.with(
  'StateView',
  states(
    { of: words, text: ['去召唤', '领取', '已领取'], colour: [blue.label, green.label, disabled.label] },
    {
      of: claim.get('Sprite'),
      image: [`${COMMON}/btn_blue_small`, `${COMMON}/btn_green_small`, `${COMMON}/btn_disabled_small`],
    },
  ),
);
const item = node({ name: 'team1', size: [WIDTH, 554] }, [area, team]);
item.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED });
item.with('StateView', states({ of: team, shown: [false, true] }, { of: teamArrow, angle: [0, 180] }));

// a stage of the game
const banner = node({ name: 'banner', size: [620, 230] }).with('Sprite');
const stageArrow = arrow([262, -78], 0.6);
banner.add(stageArrow, dot([296, 102]));
const items = node({ name: 'items', size: [WIDTH, 0] }, [item]);
items.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 6 });
const row = node({ size: [620, 230] }, [banner, items]);
row.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 6 });
row.with(
  'StateView',
  states({ of: items, shown: [false, true, true] }, { of: stageArrow, angle: [0, 180, 180] }),
);

const rows = list({ size: [624, 860], gap: 12, row });
const window = panel({ title: 7104108, size: [672, 980] }, [between(rows, 104, 30)]);
export default popup(window).with('HeroRecommendView', { list: rows });
