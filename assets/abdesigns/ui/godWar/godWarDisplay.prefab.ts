import { SysDefine } from '../../../../src/base/SysDefine';
import {
  assetItem,
  atTop,
  button,
  entry,
  image,
  label,
  opens,
  ribbon,
  scene,
  SCREENS,
  sheet,
  sideBySide,
} from '../../../kit';
import { node } from '../../../prefab';
import { calls, COURT, dotted, opensShop, shopEntry, stage } from './pieces';

/* The champion of the last tournament, with the players who lost the last matches below. */

const countdownLb = label({ name: 'left', style: 'amount' });
const champHead = assetItem({ name: 'head', at: [0, 104], scale: 1.7 });
const plate = ribbon('', { at: [0, -84], scale: 0.86 });
const champNameLb = plate.child('Label').get('Label');

const record = entry('ui/icon/sys_icon/sys_6', '战报', { name: 'record', at: [-308, -140] });
// the dot also appears after the tournament, because guesses of the last rounds can still bring rewards
dotted(record, 'godWarGuessRec');
const shop = shopEntry([308, -140]);
const reward = entry('ui/icon/sys_icon/sys_45', '奖励', { name: 'reward', at: [308, -250] });
const like = button('yellow', { name: 'like', text: '膜拜冠军', width: 380, at: [40, -4] });

const places = (name: string, count: number, width: number, y: number) =>
  node(
    { name, at: [0, y] },
    Array.from({ length: count }, (_, i) =>
      node({ name: `place${i}`, at: [(i - (count - 1) / 2) * width, 0], scale: 0.86 }),
    ),
  );
const fourLb = label({ name: 'four', style: 'heading', at: [0, -30] });
const fourNode = places('fourPlaces', 3, 200, -132);
const eightLb = label({ name: 'eight', style: 'heading', at: [0, -230] });
const eightNode = places('eightPlaces', 4, 172, -332);

const [root, back] = stage(
  {
    title: 7104057,
    head: [
      sideBySide({ at: [190, -42], gap: 10 }, [
        label({ text: '展示剩余', style: 'name', fontSize: 23 }),
        countdownLb,
      ]),
      record,
      shop,
      reward,
    ],
    scene: scene({ ground: `${COURT}/dawn_court`, height: 760 }, [
      image('ui/common/winners/light', { anchor: [0.5, 0], at: [0, -30] }),
      image('ui/tysys/sysgodwar/img/zszz_gz_cap', { at: [0, 104], scale: 1.9 }),
      champHead,
      plate,
    ]),
    foot: [like],
  },
  [
    atTop(image(`${SCREENS}/shade`, { name: 'shade' })),
    sheet({ height: 430 }, [fourLb, fourNode, eightLb, eightNode]),
  ],
);
root.with('ClickOptComp', { optItems: [opensShop(shop), opens(reward, SysDefine.GodWarReward)] });
const view = root.with('GodWarDisplayView', {
  countdownLb,
  champHead,
  champNameLb,
  fourLb,
  fourNode,
  eightLb,
  eightNode,
});
calls(back, view, 'onClickClose');
calls(record, view, 'onClickRecord');
calls(like, view, 'onClickLike');
export default view;
