import { image, label, list, panel, popup } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { color, node } from '../../../../prefab';

const words = { fontSize: 22, lineHeight: 30, maxWidth: 380, color: color(textColours.body) };

const ground = image('ui/sanxiao/img2/zdqx_tx_bg1', { name: 'bg', size: [420, 128] });
const toolName = label({ name: 'name', style: 'heading', fontSize: 25, align: 'left', at: [-192, 40] });
const des = node({ name: 'des', anchor: [0, 1], at: [-192, 20] }).with('RichText', words);
const des2 = label({ name: 'des2', align: 'left', wrap: 380, fontSize: 22, at: [-192, 20] });
const row = node({ size: [420, 128] }, [ground, toolName, des, des2]).with('UICharacItem', {
  bg: ground,
  toolName,
  des,
  des2,
});

const bg = node({ name: 'bg', size: [91, 91], at: [0, 14] }).with('Sprite');
const iconNode = node({ name: 'icon', size: [91, 91], at: [0, 14] });
const title = label({ name: 'name', fontSize: 22, at: [0, -48], size: [150, 28] });
const tool = node({ size: [150, 128] }, [bg, iconNode, title]).with('UICharacToolItem', {
  bg,
  iconNode,
  toolName: title,
});

const desList = list({ name: 'words', size: [424, 660], at: [86, -38], row });
const toolList = list({ name: 'tools', size: [154, 660], at: [-216, -38], row: tool });

export default popup(panel({ title: '关卡特性', size: [660, 820] }, [toolList, desList])).with(
  'UICharacInfo',
  {
    desList,
    toolList,
  },
);
