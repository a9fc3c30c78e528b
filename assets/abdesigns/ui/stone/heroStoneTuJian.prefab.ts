import { COMMON, image, label, list, panel, popup } from '../../../kit';
import { node } from '../../../prefab';

/* All sets of stones, with the bonuses for two and four stones. */

const icon = node({ name: 'icon', at: [-244, 12], size: [84, 84] }).with('Sprite');
const stoneName = label({ name: 'name', style: 'heading', fontSize: 26, align: 'left', at: [-186, 44] });
const stoneNum = label({ name: 'num', style: 'sum', fontSize: 22, align: 'right', at: [288, 44] });
const line = (y: number) => label({ name: 'gives', align: 'left', at: [-132, y], size: [420, 32] });
const [suit1, suit2] = [line(4), line(-38)];
const row = image(`${COMMON}/row`, { size: [608, 140] }).add(
  icon,
  stoneName,
  stoneNum,
  image('ui/icon/hero_stone/ms_tz1', { at: [-160, 4] }),
  suit1,
  image('ui/icon/hero_stone/ms_tz2', { at: [-160, -38] }),
  suit2,
);
row.with('HeroStone/UIHeroStoneSuitItem', { icon, stoneName, suit1, suit2, stoneNum });
const suitList = list({ size: [608, 800], at: [0, -40], row });

export default popup(panel({ title: '灵石图鉴', size: [672, 980] }, [suitList])).with(
  'HeroStone/UIHeroStoneTuJianPanel',
  { suitList },
);
