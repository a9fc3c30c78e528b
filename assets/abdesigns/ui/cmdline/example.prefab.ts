import { button, item, label, list, panel, row, screen, tabs } from '../../../kit';

const heading = label({ style: 'heading', align: 'left' });
const line = row({ item: item(), heading, line: '数量', action: button('yellow', { text: '使用', width: 140 }) });
const rows = list({ size: [608, 620], at: [0, -20], row: line });
const sell = button('blue', { text: '出售', at: [-130, -390] });
const useAll = button('green', { text: '全部使用', at: [130, -390] });

export default screen(
  panel({ title: '背包', size: [672, 980] }, [
    tabs(['全部', '装备', '灵石'], { at: [0, 346] }),
    rows,
    sell,
    useAll,
  ]),
);
