import { choicePage, choices } from './choices';

const list = choices(76, 76);
// Their ornaments are wider than high.
list.child('view/content').get('Layout').set({ spacingY: 52, paddingTop: 44 });

export default choicePage(list).with('AvatarSysTabFrameUI', { list });
