import { entry, image, redDot, screen, sign } from '../../../kit';
import { type SiteName, sites } from '../../../kit/scenery';
import { SITE_NAMES } from '../fakeUI/places';
import { ART, mainMenu, playerBar, put } from './screenParts';

/* The town as players see it. */

const site = (name: SiteName) => {
  const [x, y] = sites[name].at;
  return put(x, y - 80, image(`${ART}/site_${name}`));
};
const names = Object.keys(sites) as SiteName[];
const isFar = (name: SiteName) => 'far' in sites[name];

export default screen(
  image('ui/bigBG/town'),
  ...names.filter(isFar).map(site),
  put(360, 430, image(`${ART}/haze`)),
  ...names.filter((name) => !isFar(name)).map(site),
  ...names.map((name) =>
    put(sites[name].sign[0], sites[name].sign[1] + 18, sign(SITE_NAMES[name], { scale: 0.94 })),
  ),
  put(428, 776, redDot()),
  put(644, 872, redDot()),
  playerBar(),
  put(480, 160, entry(`${ART}/events`, '活动')),
  put(576, 160, entry(`${ART}/calendar`, '签到').add(redDot({ at: [30, 26] }))),
  put(672, 160, entry(`${ART}/gift`, '首充').add(redDot({ at: [30, 26] }))),
  put(172, 1096, entry(`${ART}/tasks`, '任务').add(redDot({ at: [30, 26], text: '3' }))),
  put(266, 1096, entry(`${ART}/mail`, '邮件')),
  put(360, 1096, entry(`${ART}/friends`, '好友')),
  put(454, 1096, entry(`${ART}/chat`, '聊天')),
  put(548, 1096, entry(`${ART}/settings`, '设置')),
  mainMenu(0),
);
