import { assetItem, button, closeButton, COMMON, image, label, list, popup } from '../../../kit';
import { call } from '../../../prefab';

const titleSp = image('ui/fund/img/jjyd_fonts_01', { name: 'title', at: [0, 246] });
const desLb = label({ name: 'words', style: 'heading', at: [0, 172], wrap: 460 });
const rewards = list({ size: [520, 140], at: [0, 4], grid: true, gap: 12, edge: 6, row: assetItem() });
const go = button('yellow', { name: 'go', text: 2200030, width: 260, size: 'large', at: [0, -158] });

const window = image(`${COMMON}/dialog`, { name: 'ui', size: [584, 500] }).add(
  titleSp,
  desLb,
  rewards,
  go,
  closeButton({ at: [274, 232] }),
);
const view = popup(window).with('FundGuideView', { titleSp, desLb, list: rewards });
go.set({ clickEvents: [call(view, 'go')] });
export default view;
