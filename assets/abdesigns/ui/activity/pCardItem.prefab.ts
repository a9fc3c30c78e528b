import {
  AS_NEEDED,
  button,
  COMMON,
  image,
  label,
  labelOf,
  LINE,
  sideBySide,
  slot,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';

const VIP = 'ui/icon/vip_icon';

const SIZE = [336, 760] as const;
const STRIP = [296, 46] as const;

/** A line of the card: the name of a benefit on the left, its amount on the right. */
const strip = (text: string, y: number) =>
  image(`${COMMON}/field`, { name: 'strip', at: [0, y], size: STRIP }).add(
    label({ text, style: 'caption', align: 'left', at: [-134, 0] }),
  );

const weekSign = image(`${VIP}/card_7`, { at: [0, 236], size: [128, 128] });
const monthSign = image(`${VIP}/card_30`, { at: [0, 236], size: [128, 128] });
const weekName = label({ text: 2400001, style: 'plaque', at: [0, 338] });
const monthName = label({ text: 2400002, style: 'plaque', at: [0, 338] });

const cdLb = label({ name: 'left', style: 'light', fontSize: 22, size: [250, 32] });
const time = image(`${COMMON}/notice`, { name: 'time', at: [0, 142], size: [270, 44] }).add(cdLb);

const totalRewardLb = label({ name: 'total', style: 'sum', align: 'left', at: [50, 0] });
const total = strip('共获得', 78).add(
  image(`${COMMON}/diamond`, { at: [24, 0], size: [40, 40] }),
  totalRewardLb,
);

const cell = node({ name: 'now', size: [130, 56] }, [
  image(`${COMMON}/diamond`, { name: 'icon', at: [-36, 0], size: [50, 50] }),
  label({ name: 'num', style: 'sum', align: 'left', at: [-6, 0] }),
]);
const nowRewardLayout = node({ name: 'nowRewards', at: [0, -26], size: [0, 56] }, [cell]);
nowRewardLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 6 });

const dailyRewardSp = slot({ name: 'icon', picture: `${COMMON}/diamond`, at: [24, 0], size: [40, 40] });
const dailyRewardLb = label({ name: 'num', style: 'sum', align: 'left', at: [50, 0] });
const daily = strip('每日奖励', -92).add(dailyRewardSp, dailyRewardLb);
const dailyCollectLb = label({
  text: '日常副本购买次数+1',
  style: 'caption',
  colour: textColours.enough,
  at: [0, -146],
  size: [300, 30],
});

const first = image(`${COMMON}/flag`, { name: 'first', at: [106, 296], size: [116, 40] }).add(
  label({ text: '首次特价', style: 'flag', at: [4, 0] }),
  label({ text: 7135124, style: 'caption', at: [-106, -486] }),
);
const buyBtn = button('blue', { name: 'buy', width: 260, size: 'large', at: [0, -306] });

const card = image(`${COMMON}/dialog`, { size: SIZE }).add(
  image(`${COMMON}/plaque`, { at: [0, 344], size: [190, 64] }),
  weekName,
  monthName,
  weekSign,
  monthSign,
  time,
  total,
  label({ text: '购买立即获得', style: 'heading', fontSize: 25, at: [0, 26] }),
  nowRewardLayout,
  daily,
  dailyCollectLb,
  first,
  sideBySide({ name: 'hint', at: [0, -230] }, [label({ text: '多次购买，时间累加', style: 'caption' })]),
  buyBtn,
);
card.with('StateView', states({ of: first, shown: [false, true] }));
const typeState = node({ name: 'type' }).with(
  'StateView',
  states(
    { of: weekSign, shown: [true, false] },
    { of: weekName, shown: [true, false] },
    { of: monthSign, shown: [false, true] },
    { of: monthName, shown: [false, true] },
    { of: dailyCollectLb, shown: [false, true] },
  ),
);

export default card.with('PCardItem', {
  typeState,
  cdLb,
  totalRewardLb,
  dailyCollectLb,
  dailyRewardSp,
  dailyRewardLb,
  nowRewardLayout,
  priceLb: labelOf(buyBtn),
  buyBtn,
});
