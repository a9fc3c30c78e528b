import { button, combo, COMMON, field, image, label, list, screen } from '../../../kit';
import { night } from '../../../kit/colours';
import { type AnyHandle, node } from '../../../prefab';

/*
 * A tool for developers that runs any fight. The upper half stays free for the fight; the controls in the lower
 * half can be hidden.
 */

type Place = readonly [x: number, y: number];
type Tone = 'blue' | 'green' | 'danger' | 'yellow';

const press = (name: string, text: string, at: Place, tone: Tone = 'blue', width = 128) => {
  const one = button(tone, { text, width, size: 'small' });
  one.node.set({ name, at, scale: 0.78 });
  return one.node;
};

const SMALL = 0.62;
/** An input field with its name above. */
const box = (name: string, caption: string, [x, y]: Place, width = 176): AnyHandle[] => {
  const one = field({ name, width });
  one.node.set({ at: [x, y], scale: SMALL });
  const words = { text: caption, style: 'light', fontSize: 16, at: [x, y + 32] } as const;
  return [label({ ...words, name: `${name}Caption` }), one.node];
};
const inNode = (name: string, caption: string, at: Place, width?: number) =>
  node({ name, at }, box('EditBox', caption, [0, 0], width));

const drop = (name: string, at: Place, ...more: AnyHandle[]) => {
  const one = combo({ name: 'combox' });
  one.node.set({ scale: 0.7 });
  return node({ name, at }, [...more, one.node]);
};

const ground = (height: number, y: number) =>
  image('resources/common/img3/cm_di_white', {
    name: 'ground',
    at: [0, y],
    size: [720, height],
    tint: `${night.ground}D9`,
  });

const rows = (name: string, at: Place, size: Place) => {
  const words = label({ fontSize: 18, align: 'left', at: [12 - size[0] / 2, 0], size: [size[0] - 24, 32] });
  const line = node({ size: [size[0], 34] }, [words]);
  line.with('Button');
  line.with('ListItem');
  const back = image(`${COMMON}/row`, { size: [size[0] + 8, size[1] + 8] });
  return list({ name, at, size: [...size], gap: 2, row: line, selects: true, ground: back }).node;
};

const heroes = node({ name: 'HeroNode' }, [
  ground(560, -360),
  inNode('Node1', '英雄', [-290, -140]),
  inNode('Node2', '组 0-2', [-170, -140]),
  inNode('Node3', '方 0/1', [-50, -140]),
  inNode('Node4', '位置 x,y', [90, -140], 220),
  inNode('Node5', '偏移 x,y', [240, -140], 220),
  ...box('EditBox1', '等级', [-290, -214]),
  ...box('EditBox2', 'PVP技能', [-170, -214]),
  press('BtnAdd', '添加', [-56, -214], 'green'),
  press('BtnAdd2', '按表添加', [52, -214], 'green'),
  press('Button4', '添加全部', [160, -214], 'green'),
  press('BtnChange', '修改', [-290, -272]),
  press('ButtonDelete', '删除', [-182, -272], 'danger'),
  press('ButtonJson', '保存', [-74, -272], 'yellow'),
  ...[0, 1, 2, 3, 4, 5].map((i) =>
    rows(`ScrollView${i + 1}`, [-236 + (i % 3) * 236, i < 3 ? -380 : -546], [216, 140]),
  ),
]);

const skills = node({ name: 'SkillNode', hidden: true }, [
  ground(560, -360),
  inNode('Node5', '名称', [-274, -270], 260),
  inNode('Node6', '位置', [-96, -270], 220),
  inNode('Node7', '大小', [60, -270], 220),
  inNode('Node8', '偏移', [216, -270], 220),
  inNode('Node9', '时间', [-296, -344], 150),
  inNode('Node10', '旋转', [-190, -344], 150),
  inNode('Node11', '翻转', [-84, -344], 150),
  inNode('Node12', '速度', [22, -344], 150),
  inNode('Node21', '黑屏', [128, -344], 150),
  inNode('Node22', '底层', [234, -344], 150),
  node({ name: 'Node20', at: [-190, -418] }, [
    ...box('EditBox1', '震动 时长', [-106, 0], 150),
    ...box('EditBox2', '间隔', [0, 0], 150),
    ...box('EditBox3', '幅度', [106, 0], 150),
  ]),
  inNode('Node23', '人物移动', [60, -418], 220),
  rows('ScrollView1', [-170, -546], [330, 150]),
  press('Button', '添加', [90, -500], 'green'),
  press('Button1', '删除', [198, -500], 'danger'),
  press('Button2', '修改', [306, -500]),
  press('Button3', '保存', [90, -560], 'yellow'),
  press('Button4', '播放', [198, -560], 'green').add(...box('EditBox', '播放位置', [150, 0])),
  // from bottom to top, because an open drop-down list must cover the controls below it
  drop('Node3', [-240, -200]),
  drop('Node4', [-20, -200], press('Button', '动作', [170, 0])),
  drop('Node1', [-240, -126]),
  drop('Node2', [-20, -126]),
]);

const line = node({ name: 'LineNode' });

export default screen(
  line,
  heroes,
  skills,
  press('Button', '显示', [-290, 590]),
  press('Button1', '英雄', [-182, 590]),
  press('Button2', '技能', [-74, 590]),
  press('Button3', '开始', [34, 590], 'yellow'),
  press('Button5', 'PVP', [142, 590]),
  press('Button6', '清空', [250, 590], 'danger'),
  press('Button7', '网格', [-290, 532]),
);
