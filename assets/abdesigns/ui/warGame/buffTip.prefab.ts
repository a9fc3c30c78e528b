import { COMMON, image, label, popup } from '../../../kit';
import { color } from '../../../prefab';

/* The explanation of a workshop's effect, beside the tapped icon. */

const imgIcon = image('ui/warGame/img/wg_buff_1', { name: 'icon', at: [-160, 44], size: [60, 60] });
const nameLabel = label({ name: 'name', style: 'heading', align: 'left', at: [-118, 44] });
// hidden, because the name already stands beside the icon
const iconDesc = label({ name: 'iconDesc', style: 'caption', hidden: true });
const descLabel = label({ name: 'desc', style: 'caption', align: 'left', wrap: 360, at: [-190, 4] });
const window = image(`${COMMON}/row_on`, { name: 'root', size: [420, 180] });
window.add(imgIcon, nameLabel, iconDesc, descLabel);

const root = popup(window);
root.get('EntitySettingComp').set({ maskColor: color('#00000000') });
export default root.with('WarBuffTipUI', { nameLabel, iconDesc, descLabel, imgIcon });
