import { holding, states } from '../../../kit';
import { node } from '../../../prefab';

/* A workshop on the map, placed by its foot. */

const [WIDTH, HEIGHT] = [190, 180];
/** The touch zone of a workshop; low levels have smaller buildings. */
const sizeOf = (level: number) => [WIDTH - (7 - level) * 6, HEIGHT - (7 - level) * 6] as const;

const held = holding({
  name: 'shop',
  picture: 'ui/warGame/img/ljgf_build_1',
  text: '1',
  holder: '',
  loss: '',
});
// the whole piece is the button
held.set({ enabled: false });
const zhaoAni = node({ name: 'cover', at: [0, 62], hidden: true }).with('WarBHZAniComp');
const initAni = node({ name: 'start', at: [0, 50] }).with('WarRefreshAniComp');

const root = node({ anchor: [0.5, 0.4], size: [WIDTH, HEIGHT] }, [held, zhaoAni, initAni]);
root.with('Button', { pressScale: 1 });
const btnArea = root.with(
  'StateView',
  states({ of: root, size: [sizeOf(1), ...[1, 2, 3, 4, 5, 6, 7, 7].map(sizeOf)] }),
);
const holder = held.child('holder');
const powerDown = held.child('loss');
export default root.with('WarCityItem', {
  cityIcon: held.child('picture').get('Sprite'),
  levelLb: held.child('sign/Label').get('Label'),
  btnArea,
  flag: held.get('StateView'),
  nameParent: holder.node,
  nameLb: holder.child('name').get('Label'),
  powerDownParent: powerDown.node,
  powerDown: powerDown.get('Label'),
  zhaoAni,
  initAni,
});
