import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';

/** The size of a hero's figure on screens, in percent. */
export const getHeroUIUnitScale = (picId: number): number =>
  RefDataMgr.inst.getRefDic(Ref.HERO_SKELETON, 'picId')?.get(picId)?.unitScaleUi || 100;
