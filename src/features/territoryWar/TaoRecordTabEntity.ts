import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { closesWithGuild } from '../guild/closesWithGuild';
import { TaoRecordTabContentRankEntity } from './TaoRecordTabContentRankEntity';
import { TaoRecordTabContentResEntity } from './TaoRecordTabContentResEntity';
import { type TaoTab, TaoTabBox } from './TaoTabBox';

/** The rankings of the war: guilds, victories, and time of holding crystals. */
@BindSys(SysDefine.TaoRecordTabEntityView)
@closesWithGuild
@regClassNameSign('TaoRecordTabEntity')
export class TaoRecordTabEntity extends TaoTabBox {
  protected readonly tabs: readonly TaoTab[] = [
    { textId: Strings.s3020043, type: TaoRecordTabContentRankEntity },
    { textId: Strings.s2470043, type: TaoRecordTabContentResEntity },
    { textId: Strings.s2470042, type: TaoRecordTabContentResEntity },
  ];
}
