import {
  avatar,
  entry,
  image,
  label,
  notice,
  page,
  SCREENS,
  sideBySide,
  states,
  touchable,
  readyLight,
} from '../../../kit';
import { node } from '../../../prefab';

/* The maze of the day, scaled to fit the smallest screens. */

const IMG = 'ui/maze/img';
const MAP = { scale: 0.9, at: [0, 48] } as const;
const AREA = { size: [720, 1280] } as const;

const labelTitle = label({ name: 'title', style: 'page' });
const labelReset = label({ name: 'reset', style: 'amount', fontSize: 24 });

const counter = (picture: string, x: number) => {
  const count = label({ name: 'num', style: 'number', fontSize: 30, at: [24, -26] });
  return { icon: image(`${IMG}/${picture}`, { name: picture, at: [x, 2], scale: 0.66 }).add(count), count };
};
const [jade, chart, shield] = [counter('jade', -108), counter('chart', -44), counter('shield', 20)];
const gift = image(`${IMG}/gift`, { name: 'icon', size: [60, 60] });
const light = readyLight(gift, 130);
const lifelongBtn = touchable({ name: 'set', at: [98, 0] }, light, gift);
lifelongBtn.node.with('StateView', states({ of: light, shown: [false, true] }));
const materials = notice([284, 88], { name: 'materials', at: [-208, -140] }).add(
  jade.icon,
  chart.icon,
  shield.icon,
  lifelongBtn,
);

// the exit: a gate, with a box in front
const box = (name: string, picture: string) =>
  touchable({ name, at: [0, -98] }, image(`${SCREENS}/${picture}`, { name: 'icon', scale: 0.9 }));
const btnBox = box('box', 'box_closed');
const btnBox2 = box('boxReady', 'box_ready');
const taken = image(`${SCREENS}/box_open`, { name: 'boxOpen', at: [0, -98], scale: 0.9 });
const shine = readyLight(btnBox2, 190, { at: [0, -98] });
const gate = image(`${IMG}/exit`, { name: 'gate', at: [0, -28] });
const btnExit = touchable(
  { name: 'exit', at: [0, -28], size: [140, 120] },
  image(`${SCREENS}/prize_light`, { name: 'light', size: [240, 240] }),
  image(`${IMG}/exit`, { name: 'icon' }),
  label({ text: '下一座', style: 'amount', fontSize: 24, at: [0, -99] }),
);
const exit = node({ name: 'end', at: [0, 390] }, [gate, btnExit, shine, btnBox, btnBox2, taken]);
const boxState = exit.with(
  'StateView',
  states(
    { of: gate, shown: [true, true, false, true], grey: [true, true, null, true] },
    { of: btnExit, shown: [false, false, true, false] },
    { of: shine, shown: [false, true, false, false] },
    { of: btnBox, shown: [true, false, false, false] },
    { of: btnBox2, shown: [false, true, false, false] },
    { of: taken, shown: [false, false, false, true] },
  ),
);

const itemsParent = node({ name: 'tiles' });
const head = avatar({ name: 'head', at: [0, 56], scale: 1.5 });
// at the gate until the maze has loaded
const player = node({ name: 'player', at: [0, -446], scale: 0.5 }, [head]);
const map = node({ name: 'map', ...MAP }, [exit, itemsParent, player]);
const content = node({ name: 'content', ...AREA }, [map]);
const mapScr = node({ name: 'area', ...AREA }, [content]).with('ScrollView', { content });
const flyRes = image(`${IMG}/event_10`, { name: 'found', hidden: true });
const blockDiv = node({ name: 'block', size: [720, 1280] });
blockDiv.with('InputBlocker');
blockDiv.with('Widget', { isAlignTop: true, isAlignBottom: true });

const btnEquip = entry(`${IMG}/finds`, '装备', { name: 'finds', at: [-170, 4] });
const btnParnter = entry(`${IMG}/partners`, '伙伴', { name: 'partners', at: [-50, 4] });
const btnShop = entry(`${IMG}/shop`, '商店', { name: 'shop', at: [70, 4] });

const root = page(
  {
    title: labelTitle,
    help: 3140045,
    head: [
      sideBySide({ name: 'time', at: [230, -44], gap: 8 }, [
        image(`${IMG}/hour`, { name: 'hour', size: [44, 44] }),
        labelReset,
      ]),
      materials,
    ],
    ground: `${IMG}/pond`,
    foot: [btnEquip, btnParnter, btnShop],
  },
  [mapScr],
);
root.add(flyRes, blockDiv);

export default root.with('MazeUI', {
  mapScr,
  itemsParent,
  player,
  avatar: head,
  labelTitle,
  labelReset,
  event10Icon: jade.icon,
  event11Icon: chart.icon,
  event12Icon: shield.icon,
  event10Count: jade.count,
  event11Count: chart.count,
  event12Count: shield.count,
  lifelongBtn,
  flyRes,
  boxState,
  btnBox,
  btnBox2,
  btnExit,
  btnEquip,
  btnParnter,
  btnShop,
  blockDiv,
});
