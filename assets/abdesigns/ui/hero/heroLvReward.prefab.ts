import {
  ACROSS,
  AS_NEEDED,
  assetItem,
  COLUMN,
  COMMON,
  GRID,
  heroProp,
  image,
  label,
  panel,
  plaque,
  popup,
  sideBySide,
} from '../../../kit';
import { node } from '../../../prefab';
import { column } from './growth';

/* Level limits of heroes. Eight heroes of a certain level together raise the limit. */

const gate = (name: string, title: string) => {
  const lvLb = label({ style: 'sum', fontSize: 44 });
  const opensLb = label({ name: 'opens', style: 'sum', fontSize: 24 });
  const propLayout = column(heroProp({ width: 250 }), { name: 'properties' }, 2);
  const ground = image(`${COMMON}/field`, { size: [292, 120], at: [0, 60], anchor: [0.5, 1] }).add(
    sideBySide({ name: 'level', gap: 6 }, [
      label({ text: '8名英雄', style: 'body' }),
      lvLb,
      label({ text: '级', style: 'body' }),
    ]),
    sideBySide({ name: 'gain', gap: 4 }, [
      label({ text: '英雄可升到', style: 'caption' }),
      opensLb,
      label({ text: '级', style: 'caption' }),
    ]),
    propLayout,
  );
  // the ground becomes as high as its properties
  ground.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, paddingTop: 44, paddingBottom: 24 });
  const all = node({ name, size: [292, 120] }, [
    ground,
    plaque(title, { small: true, width: 190, at: [0, 56] }),
  ]);
  return all.with('HeroLvRewardProp', { lvLb, opensLb, propLayout });
};
const curProp = gate('current', '当前关卡');
const nextProp = gate('next', '下一关卡');

const curLb = label({ style: 'sum', fontSize: 30 });
const maxLb = label({ style: 'sum', fontSize: 30 });
const counts = sideBySide({ name: 'counts', at: [0, 42], gap: 4 }, [
  label({ text: '达标英雄：', style: 'heading' }),
  curLb,
  label({ text: '/', style: 'sum', fontSize: 30 }),
  maxLb,
]);

const heroLayout = node({ name: 'heroes', at: [0, -124], size: [560, 256] }, [assetItem()]);
heroLayout.with('Layout', { type: GRID, startAxis: ACROSS, spacingX: 32, spacingY: 24 });

const words = (name: string, y: number) => label({ name, at: [0, y], size: [600, 36], fontSize: 23 });
const explainLb = words('explain', -286);
const lvUpLb = words('gateAhead', -328);

export default popup(
  panel({ title: '等级关卡', size: [672, 820] }, [
    sideBySide({ name: 'gates', at: [0, 184], gap: 20 }, [curProp, nextProp]),
    counts,
    heroLayout,
    explainLb,
    lvUpLb,
  ]),
).with('HeroLvRewardView', { curLb, maxLb, lvUpLb, explainLb, heroLayout, curProp, nextProp });
