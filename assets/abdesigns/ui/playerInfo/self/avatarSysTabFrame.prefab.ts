import { choicePage, choices } from './choices';

const list = choices(38, 36);

export default choicePage(list).with('AvatarSysTabFrameUI', { list });
