import { amount, button, dialog, itemHead, label, labelOf, popup, slot, states } from '../../../kit';

const assetDefault = itemHead({ at: [0, 166] });
const choice = amount({ at: [0, 0] });
const priceLabel = label({ align: 'right', at: [-34, -82] });
const priceIcon = slot({ name: 'price', at: [0, -82], size: [44, 44] });
const priceNumLabel = label({ style: 'sum', align: 'left', at: [34, -82] });
const lost = label({ name: 'lost', text: '出售后不能找回', style: 'caption', at: [0, -126] });
const cancleBtn = button('blue', { text: 70011, width: 210, at: [-118, -196] });
const confrimBtn = button('yellow', { text: '使用', width: 210, at: [118, -196] });

const window = dialog({ title: '选择数量', size: [560, 600], close: true }, [
  assetDefault,
  choice,
  priceLabel,
  priceIcon,
  priceNumLabel,
  lost,
  cancleBtn,
  confrimBtn,
]);
const stateView = window.with(
  'StateView',
  states({ of: labelOf(confrimBtn), text: ['出售', '使用'] }, { of: lost, shown: [true, false] }),
);
const slider = choice.child('slider');

export default popup(window).with('AssetActionComp', {
  addBtn: choice.child('add').get('Button'),
  subBtn: choice.child('sub').get('Button'),
  sliderNode: slider.node,
  slider: slider.get('SliderEx'),
  progressLabel: choice.child('num').get('Label'),
  assetDefault,
  cancleBtn,
  confrimBtn,
  priceLabel,
  priceIcon,
  priceNumLabel,
  stateView,
});
