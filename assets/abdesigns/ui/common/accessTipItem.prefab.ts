import { button, label, row, slot } from '../../../kit';

const icon = slot({ name: 'icon', size: [72, 72], at: [-238, 0] });
icon.add(label({ name: 'nameLb', style: 'heading', align: 'left', at: [70, 0], size: [250, 40] }));
const go = button('blue', { name: 'btnGo', text: '前往', width: 150, size: 'small' });

export default row({ item: icon, action: go });
