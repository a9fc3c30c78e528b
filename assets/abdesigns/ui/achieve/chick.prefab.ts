import { bar, button, image, label, page, plaque, scene, sheet } from '../../../kit';
import { node } from '../../../prefab';

const BAR = 540;

const skComp = node({ name: 'figure', at: [0, 12] })
  .with('Skeleton')
  .with('SkeletonComponent');
const animsNode = node({ name: 'fed', at: [0, 150] }).with('ControlAnim', {
  animPath: 'db://assets/abdesigns/ui/achieve/chickAnim.prefab',
});
const nameLb = label({ style: 'plaque', size: [230, 40] });
const stage = scene({ ground: 'ui/bigBG/ms_bg3', height: 820 }, [
  skComp,
  animsNode,
  plaque(nameLb, { width: 270, at: [0, -34] }),
]);

/** The eggs above the bar of joy, each above the value at which it opens. */
const boxNode = node({ name: 'eggs', at: [110, -92] });
const chickPb = bar('experience', { width: BAR, at: [20, -176] });
const markNode = node({ name: 'marks', at: [20, -216] });
const chickJoyLb = label({ style: 'sum', at: [-284, -222] });
const joy = image('ui/icon/item/money_44', { at: [-284, -172], size: [72, 72] });
const joyName = label({ text: '开心值', style: 'caption', at: [-284, -118] });
const toolNode = node({ name: 'foods', at: [0, -342] });
const playBt = button('yellow', { name: 'feed', text: '喂食', width: 240, at: [0, -476] });

export default page({ title: 7104071, help: 3140033, scene: stage }, [
  sheet({ height: 560 }, [boxNode, chickPb, markNode, joyName, joy, chickJoyLb, toolNode, playBt]),
]).with('ChickUI', {
  nameLb,
  toolNode,
  chickPb,
  boxNode,
  playBt,
  chickJoyLb,
  animsNode,
  markNode,
  skComp,
});
