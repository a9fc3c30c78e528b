import { LOG } from '../../launcher/LOG';
import { PiecemealCfgMgr } from '../../net/config/PiecemealCfgMgr';
import { ATYPE } from '../../net/defs/ATYPE';
import { SysDefine } from '../../net/defs/SysDefine';
import { GameModel } from '../../net/models/GameModel';
import { format } from '../common/format';
import { TextLanguage } from '../common/TextLanguage';
import { PathAutoGen } from '../PathAutoGen';
import { PathDefine } from '../loader/PathDefine';

interface Activity {
  atype: number;
  aid: number;
}

const mainImages = `${PathAutoGen.assets.abdesigns.ui.head}/maincity/img`;
const MAIN_BUTTONS: Readonly<Record<number, string>> = {
  [SysDefine.S6]: 'zjm_btn_task',
  [SysDefine.S7]: 'zjm_btn_bag',
  [SysDefine.S9]: 'zjm_btn_mail',
  [SysDefine.S10]: 'zjm_btn_chat',
  [SysDefine.S11]: 'zjm_btn_friend',
};

const iconUrl = (icon?: string): string | undefined =>
  icon ? format(PathDefine.sysIconUrl, icon) : undefined;

export function getUrl(sysId: number): string | undefined {
  const row = PiecemealCfgMgr.inst.getSysRawData(sysId);
  if (!row) LOG.W(`无此系统id:${sysId}`);
  return iconUrl(row?.icon);
}

/** The picture of a button of the main screen. */
export function getMainUrl(sysId: number): string | undefined {
  const name = MAIN_BUTTONS[sysId];
  return name && `${mainImages}/${name}/spriteFrame`;
}

export const getActUrl = (activity: Activity): string | undefined =>
  iconUrl(featherOf(activity)?.actIcon ?? rowOf(activity)?.icon);

export const getActName = (activity: Activity): string =>
  TextLanguage.getText(featherOf(activity)?.actname ?? rowOf(activity)?.name ?? 0);

/** The server may name and draw activities of this kind anew each time. */
const featherOf = ({ atype, aid }: Activity) =>
  atype === ATYPE.Feather ? GameModel.inst.MActFeather.getCfg(aid) : undefined;
const rowOf = ({ atype }: Activity) => GameModel.inst.MAct.getActUICfg(atype);
