import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { PassId, SystemOpenRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { format } from '../../../framework/common/format';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { NoticeType } from './NoticeType';
import type { SystemNotice } from './UINoticeSystemItem';
import type { UINoticeSystemMain } from './UINoticeSystemMain';

const NEVER = -1;
/** Up to `ALL` systems are all shown; of more only the next `NEXT`. */
const ALL = 3;
const NEXT = 2;

interface Param {
  type: NoticeType;
  /** The last pass that was won. */
  num: PassId;
}

/** Shows which systems the next passes open. */
@BindSys(SysDefine.NoticSystemMainEntity)
@regClassNameSign('NoticSystemMainEntity')
export class NoticSystemMainEntity extends Entity<UINoticeSystemMain, Param> {
  override prefabPath = PathDefine.uiHead.noticeSystem.SystemNoticeMain_prefab;

  override onInit(): void {
    const { type, num } = this.param;
    // If the list has loaded behind a fight, that fight may have opened more.
    const won = Math.max(num, GameModel.inst.MMLine.getLowPassedId());
    this.view.updateData(systemsAhead({ type, num: won }));
  }
}

export function systemsAhead({ type, num }: Param): SystemNotice[] {
  if (type !== NoticeType.PASS) return [];
  const ahead = (RefDataMgr.inst.getRefData(Ref.SystemOpen) ?? [])
    .filter(({ advance, pass }) => advance !== NEVER && pass > 0 && pass > num)
    .map(noticeOf)
    .sort((a, b) => a.score - b.score);
  return ahead.length > ALL ? ahead.slice(0, NEXT) : ahead;
}

const noticeOf = ({ mwIcon, system_name, pass }: SystemOpenRow): SystemNotice => ({
  icon: format(PathDefine.sysIconUrl, mwIcon ?? ''),
  name: TextLanguage.getText(system_name),
  title: `${TextLanguage.getText(Strings.s3130008)}${Math.floor(pass / 100)}-${pass % 100}`,
  score: pass,
});
