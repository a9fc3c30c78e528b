import { LOG } from '../../base/LOG';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { ATYPE } from '../../base/ATYPE';
import { SysDefine } from '../../base/SysDefine';
import { GameModel } from '../../models/GameModel';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { asset } from '../../framework/loader/assetPaths';
import { PathDefine } from '../../framework/loader/PathDefine';

interface Activity {
  atype: number;
  aid: number;
}

const MAIN_BUTTONS: Readonly<Record<number, string>> = {
  [SysDefine.S6]: asset('ui/maincity/img/zjm_btn_task.png'),
  [SysDefine.S7]: asset('ui/maincity/img/zjm_btn_bag.png'),
  [SysDefine.S9]: asset('ui/maincity/img/zjm_btn_mail.png'),
  [SysDefine.S10]: asset('ui/maincity/img/zjm_btn_chat.png'),
  [SysDefine.S11]: asset('ui/maincity/img/zjm_btn_friend.png'),
};

const iconUrl = (icon?: string): string | undefined =>
  icon ? format(PathDefine.sysIconUrl, icon) : undefined;

export function getUrl(sysId: number): string | undefined {
  const row = PiecemealCfgMgr.inst.getSysRawData(sysId);
  if (!row) LOG.W(`无此系统id:${sysId}`);
  return iconUrl(row?.icon);
}

export const getSysName = (sysId: number): string => PiecemealCfgMgr.inst.getSysName(sysId);

/** The picture of a system's button on the main screen. */
export const getMainUrl = (sysId: number): string | undefined => MAIN_BUTTONS[sysId];

export const getActUrl = (activity: Activity): string | undefined =>
  iconUrl(featherOf(activity)?.actIcon ?? rowOf(activity)?.icon);

export const getActName = (activity: Activity): string =>
  TextLanguage.getText(featherOf(activity)?.actname ?? rowOf(activity)?.name ?? 0);

/** For activities of this type the server sends names and pictures, which may change each time. */
const featherOf = ({ atype, aid }: Activity) =>
  atype === ATYPE.Feather ? GameModel.inst.MActFeather.getCfg(aid) : undefined;
const rowOf = ({ atype }: Activity) => GameModel.inst.MAct.getActUICfg(atype);
