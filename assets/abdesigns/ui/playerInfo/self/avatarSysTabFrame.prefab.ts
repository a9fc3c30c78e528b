import { choicePage, choices } from './choices';

const list = choices(76, 76);

export default choicePage(list).with('AvatarSysTabFrameUI', { list });
