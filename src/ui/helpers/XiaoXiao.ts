import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';
import { formats } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';

/** The path of a hero's picture on the board. */
export function getHeroUrl(picId: number): string | undefined {
  const row = RefDataMgr.inst.getRefDic(Ref.HERO_SKELETON, 'picId')?.get(picId);
  return row && formats(PathDefine.heroUrl, row.sxSkeletonName);
}
