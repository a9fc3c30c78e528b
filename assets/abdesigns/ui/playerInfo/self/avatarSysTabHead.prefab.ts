import { choicePage, choices } from './choices';

const list = choices(14, 12);

export default choicePage(list).with('AvatarSysTabHeadUI', { list });
