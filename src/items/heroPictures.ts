import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { RefDataMgr } from '../config/RefDataMgr';
import { ConfigEnum } from '../base/ConfigEnum';
import { Ref } from '../base/Ref';
import { format } from '../framework/common/format';
import { PathDefine } from '../framework/loader/PathDefine';

/** A hero's head, as he looks with so many stars. */
export const getHeroIconUrl = (heroId: number, star: number): string =>
  heroPicture(PathDefine.heroIcon, heroId, star);

/** A hero's portrait. */
export const getPVPIconUrl = (heroId: number, star: number): string =>
  heroPicture(PathDefine.heroCardIcon, heroId, star);

function heroPicture(pattern: string, heroId: number, star: number): string {
  const hero = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(heroId);
  const awakened = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.HeroClassByStar)?.[0] ?? Infinity;
  return hero ? format(pattern, star >= awakened ? hero.familyImage1 : hero.familyImage) : '';
}
