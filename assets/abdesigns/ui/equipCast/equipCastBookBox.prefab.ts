import { footChoices, image, label, page, plaque, redDot, scene, sheet } from '../../../kit';
import { node } from '../../../prefab';

const PLACES = [
  ['头盔', 'icon_tk'],
  ['武器', 'icon_sq'],
  ['战靴', 'icon_xz'],
  ['战衣', 'icon_kj'],
] as const;
const red = (place: number) => {
  const dot = redDot();
  dot.with('RedNodeComp', { redName: `castCourse${place}` });
  return dot.node;
};

const btnScale = footChoices(
  PLACES.map(([text, icon], i) => ({ icon: `ui/icon/sys_icon/${icon}_1`, text, red: red(i + 1) })),
);
const tabNode = node({ name: 'tab', size: [720, 0] });
const titleLb = label({ name: 'progress', style: 'plaque', fontSize: 28 });
const root = page(
  {
    title: '课程',
    scene: scene({ ground: 'ui/equipCast/img/hall', height: 860 }, [
      image('ui/equipCast/img/zzsxy_icon_none', { name: 'books', at: [0, 60], scale: 1.4 }),
    ]),
    foot: btnScale,
  },
  [sheet({ height: 500 }, [tabNode, plaque(titleLb, { width: 360, at: [0, 0] })])],
);
const btnTab = root.with('Button/UIBtnTab');

export default root.with('EquipCastBookBoxView', { tabNode, titleLb, btnTab, btnScale });
