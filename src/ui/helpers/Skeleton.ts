import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';

/** How large a hero's figure stands on screens, in percent. */
export const getHeroUIUnitScale = (picId: number): number =>
  RefDataMgr.inst.getRefDic(Ref.HERO_SKELETON, 'picId')?.get(picId)?.unitScaleUi || 100;
