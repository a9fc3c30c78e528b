import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { closesWithGuild } from '../guild/closesWithGuild';
import { TaoLogTabContentLogEntity } from './TaoLogTabContentLogEntity';
import { TaoLogTabContentRecordEntity } from './TaoLogTabContentRecordEntity';
import { type TaoTab, TaoTabBox } from './TaoTabBox';

/** Two tabs: the player's events in the war, and the player's battles. */
@BindSys(SysDefine.TaoLogTabEntityView)
@closesWithGuild
@regClassNameSign('TaoLogTabEntity')
export class TaoLogTabEntity extends TaoTabBox {
  protected readonly tabs: readonly TaoTab[] = [
    { textId: Strings.s2470039, type: TaoLogTabContentLogEntity, redKey: 'tao_Log' },
    { textId: Strings.s2440047, type: TaoLogTabContentRecordEntity, redKey: 'tao_Record' },
  ];
}
