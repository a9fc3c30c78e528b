import { amount, AS_NEEDED, assetItem, button, dialog, label, LINE, slot } from '../../../kit';
import { node } from '../../../prefab';

/** A price with the icon of its currency. */
function price(at: readonly [number, number], style: 'sum' | 'body' = 'sum') {
  const icon = slot({ name: 'icon', at: [-30, 0], size: [40, 40] });
  const sum = label({ name: 'num', style, align: 'left', text: '0', at: [-4, 0] });
  return { whole: node({ at, size: [120, 44] }, [icon, sum]), icon, sum };
}

/** The dialog to choose how many of an item to buy: the item, its price, the amount and the total. */
export function buyDialog() {
  const assetDefaultComp = assetItem({ at: [-176, 156] });
  const nameLb = label({ name: 'name', style: 'name', align: 'left', at: [-96, 184] });
  const one = price([-40, 136]);
  const limitDes = label({ name: 'limitDes', style: 'caption' });
  const limitCur = label({ name: 'limitCur', style: 'caption' });
  const limitMax = label({ name: 'limitMax', style: 'caption' });
  const limitNode = node({ name: 'limit', at: [60, 136], anchor: [0, 0.5], size: [180, 40] }, [
    limitDes,
    limitCur,
    label({ style: 'caption', text: '/' }),
    limitMax,
  ]);
  limitNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED });
  const desLab = label({ name: 'des', style: 'caption', at: [0, 72] });
  const choice = amount({ at: [0, -14] });
  const all = price([0, -94]);
  const cancel = button('blue', { name: 'close', text: 70011, width: 210, at: [-118, -176] });
  const btnBuy = button('yellow', { name: 'buy', text: '购买', width: 210, at: [118, -176] });
  const window = dialog({ title: '购买', size: [560, 560] }, [
    assetDefaultComp,
    nameLb,
    one.whole,
    limitNode,
    desLab,
    choice,
    all.whole,
    cancel,
    btnBuy,
  ]);
  const fields = {
    assetDefaultComp,
    nameLb,
    buyNumLb: choice.child('num').get('Label'),
    sliderEx: choice.child('slider').get('SliderEx'),
    btnSub: choice.child('sub').get('Button'),
    btnAdd: choice.child('add').get('Button'),
    btnBuy,
    limitNode,
    limitDes,
    limitCur,
    limitMax,
    desLab,
  };
  return { window, one, all, fields };
}
