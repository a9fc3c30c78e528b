import { choicePage, choices } from './choices';

const list = choices(76, 76);
// more space between rows, because frames reach beyond the avatar's ring
list.child('view/content').get('Layout').set({ spacingY: 52, paddingTop: 44 });

export default choicePage(list).with('AvatarSysTabFrameUI', { list });
