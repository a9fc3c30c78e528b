import { assetItem, empty, label, list, notice, panel, popup } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node } from '../../../prefab';

const defalutItem = assetItem({ at: [-222, 42] });
const nameLb = label({ style: 'tip', align: 'left', at: [-144, 78], size: [420, 40] });
const countLb = label({ style: 'light', fontSize: 22, align: 'left', at: [-144, 36] });
const descLb = label({ style: 'light', fontSize: 22, wrap: 560, align: 'left', at: [-280, -44] });

/** The properties that a weapon adds, two in a row. */
const attributes = Array.from({ length: 5 }, (_, i) =>
  node({ name: `attr${i + 1}`, at: [i % 2 ? 20 : -280, -Math.floor(i / 2) * 30] }, [
    label({ name: 'attr1', style: 'light', fontSize: 22, align: 'left', at: [0, 0] }),
    label({
      name: 'attr2',
      style: 'light',
      fontSize: 22,
      align: 'left',
      at: [130, 0],
      colour: textColours.enoughOnDark,
    }),
  ]),
);
const lbWashDec = label({ style: 'light', fontSize: 22, align: 'left', at: [20, -60] });
const nodeWp = node({ name: 'weapon', at: [0, -38], hidden: true }, [...attributes, lbWashDec]);

const head = notice([608, 250], { at: [0, 196] }).add(defalutItem, nameLb, countLb, descLb, nodeWp);
const listWay = list({ size: [608, 440], at: [0, -170], row: 'ui/common/accessTipItem' });
const nothing = empty('现在没有获取途径', { at: [0, -170], hidden: true });

export default popup(panel({ title: '获取途径', size: [672, 860] }, [head, listWay, nothing])).with(
  'AccessTipUI',
  {
    listWay,
    nothing,
    nameLb,
    countLb,
    descLb,
    defalutItem,
    lbWashDec,
    nodeWp: nodeWp.node,
  },
);
