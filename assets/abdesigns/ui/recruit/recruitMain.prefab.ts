import { atTop, chips, image, label, page, SCREENS } from '../../../kit';
import { node } from '../../../prefab';
import { place } from './place';

const skeletonComp = node({ name: 'who' }).with('Skeleton').with('SkeletonComponent');
const { scene, comp } = place(skeletonComp);

const part = (name: string) =>
  node({ name, size: [720, 1280] })
    .with('Widget', { isAlignTop: true, isAlignBottom: true })
    .node.with('AddPrefabComp', {
      prefabUrl: `db://assets/abdesigns/ui/recruit/${name}.prefab`,
      addResToEntity: true,
    });

const purse = chips();
const scoreNode = atTop(node({ name: 'score', size: [720, 0] }), 148);
const tjslNode = atTop(
  image(`${SCREENS}/ribbon`, { name: 'gifts', at: [-250, 0], scale: 0.36 }).add(
    label({ text: '召唤有礼', style: 'festive', at: [0, 9] }),
  ),
  250,
);
const content = part('recruitContent');
const action = part('recruitAction');
const root = page({ title: 7104018, help: 3140027, purse, scene: scene.node, foot: [] }, [
  scoreNode,
  tjslNode,
]);
root.add(action, content);

export default root.with('UIRecruitMainView', {
  topNode: root.with('ResourceBarsComp', { parentNode: purse }),
  scoreNode,
  addPrefabContnet: content,
  addPrefabAction: action,
  uiBg: comp,
  tjslNode: tjslNode.node,
});
