import { assetItem, button, image, label, list, panel, popup, SCREENS, empty } from '../../../kit';

const PLACES = 6;
const places = Array.from({ length: PLACES }, (_, i) => {
  const item = assetItem({ name: 'assetItem' });
  const whole = image('ui/common/img3/fx_di_04', {
    name: `slot${i + 1}`,
    at: [((i % 3) - 1) * 130 - 100, i < 3 ? 324 : 202],
  }).add(item);
  return { whole, item, press: whole.with('Button') };
});
const arrow = image(`${SCREENS}/becomes`, { at: [138, 263], scale: 0.6 });
const outputItem = assetItem({ name: 'output', at: [236, 263] });
const petList = list({
  size: [632, 410],
  at: [0, -120],
  grid: true,
  gap: 9,
  edge: 8,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const words = label({ text: '选择多余的装备', style: 'caption', at: [0, 112] });
const btnChoose = button('blue', { name: 'choose', text: '一键选择', width: 190, at: [-206, -396] });
const btnShop = button('blue', { name: 'shop', text: '商店', width: 150, at: [-16, -396] });
const btnResolve = button('danger', { name: 'resolve', text: '分解', width: 210, at: [186, -396] });

const nothing = empty('没有多余的装备', { at: [0, -60], hidden: true });
const window = panel({ title: '装备分解', size: [672, 980] }, [
  ...places.map(({ whole }) => whole),
  arrow,
  outputItem,
  words,
  petList,
  nothing,
  btnChoose,
  btnShop,
  btnResolve,
]);

export default popup(window).with('BeastResolveUI', {
  petList,
  nothing,
  slots: places.map(({ item }) => item),
  slotButtons: places.map(({ press }) => press),
  outputItem,
  btnResolve,
  btnChoose,
  btnShop,
});
