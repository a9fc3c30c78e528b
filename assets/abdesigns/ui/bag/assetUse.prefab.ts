import { button, dialog, itemHead, label, popup, states } from '../../../kit';

const assetDefault = itemHead({ at: [0, 100] });
const decLabel = label({ wrap: 488, align: 'left', at: [-244, 12] });
const saleBtn = button('blue', { text: '出售', width: 210, at: [-118, -156] });
const useBtn = button('yellow', { text: '使用', width: 210, at: [118, -156] });

const window = dialog({ title: '道具', size: [560, 500], close: true }, [
  assetDefault,
  decLabel,
  saleBtn,
  useBtn,
]);
const stateView = window.with(
  'StateView',
  states(
    {
      of: saleBtn,
      shown: [true, false, true],
      at: [[0, -156] as const, [0, -156] as const, [-118, -156] as const],
    },
    {
      of: useBtn,
      shown: [false, true, true],
      at: [[0, -156] as const, [0, -156] as const, [118, -156] as const],
    },
  ),
);

export default popup(window).with('AssetUseComp', { assetDefault, decLabel, saleBtn, useBtn, stateView });
