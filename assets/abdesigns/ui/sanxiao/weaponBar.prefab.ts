import { image, label, SCREENS } from '../../../kit';
import { type AnyHandle, type Handle, node } from '../../../prefab';

const SIDE = 88;
const PITCH = 100;

function info(i: number) {
  const toolName = label({ name: 'name', style: 'heading', fontSize: 24, align: 'left', at: [-132, 40] });
  const words = label({ name: 'info', align: 'left', fontSize: 22, at: [-132, 10], colour: '#B4580C' });
  const des = label({ name: 'des', align: 'left', fontSize: 22, wrap: 266, at: [-132, -4] });
  const plate = image('ui/guide/img/guide_voice_bg', {
    name: 'infoView',
    size: [306, 140],
    at: [92 - i * 20, 124],
    hidden: true,
  });
  return plate
    .add(toolName, words, des)
    .with('WeaponTool/UIXiaoWeaponInfoDes', { toolName, info: words, des });
}

const slot = (i: number): Handle<Components['WeaponTool/UIWeaponItem']> => {
  const bg = node({ name: 'bg', size: [SIDE - 14, SIDE - 14] }).with('Sprite');
  const icon = node({ name: 'icon', size: [SIDE - 22, SIDE - 22] }).with('Sprite');
  const useNode = image('ui/sanxiao/img3/grey', { name: 'used', size: [SIDE, SIDE], hidden: true });
  const numLb = label({ name: 'uses', style: 'round', align: 'right', at: [36, -28] });
  const infoView = info(i);
  const parts: AnyHandle[] = [bg, icon, numLb, useNode, infoView];
  return image(`${SCREENS}/tool`, { name: `slot${i}`, at: [(i - 1) * PITCH, 0], size: [SIDE, SIDE] })
    .add(...parts)
    .with('WeaponTool/UIWeaponItem', { bg, icon, useNode: useNode.node, infoView, numLb });
};

const item = [0, 1, 2].map(slot);

export default node({ size: [PITCH * 3, SIDE] }, item).with('WeaponTool/UIWeaponContent', { item });
