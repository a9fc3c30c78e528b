import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { closesWithGuild } from '../guild/closesWithGuild';
import { TaoRewardTabContentManorEntity } from './TaoRewardTabContentManorEntity';
import { TaoRewardTabContentRankEntity } from './TaoRewardTabContentRankEntity';
import { type TaoTab, TaoTabBox } from './TaoTabBox';

/** The rewards for the members of a guild at the end of the war. */
@BindSys(SysDefine.TaoRewardTabEntityView)
@closesWithGuild
@regClassNameSign('TaoRewardTabEntity')
export class TaoRewardTabEntity extends TaoTabBox {
  protected readonly tabs: readonly TaoTab[] = [
    { textId: Strings.s2470057, type: TaoRewardTabContentManorEntity },
    { textId: Strings.s3020013, type: TaoRewardTabContentRankEntity },
  ];
}
