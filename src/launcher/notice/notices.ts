import { clock } from '../../engine';
import { GameCFG } from '../GameCFG';
import { MainMgr } from '../login/MainMgr';
import { MainTextDic } from '../tips/MainTextDic';
import { TipMgr } from '../tips/TipMgr';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { NotifitionMainEntity } from './NotifitionMainEntity';

export interface Notice {
  title: string;
  /** The first and the last second in which the notice is shown */
  startTime: number | string;
  endTime: number | string;
  /** The notice as a web page, for platforms that can show pages */
  url?: string;
  /** The notice as text, for all other platforms */
  bbCode?: string;
}

let isAsking = false;

/** Opens the notice board of the selected server, or says that it is empty. */
export async function showNotices(): Promise<void> {
  if (isAsking) return;
  isAsking = true;
  const notices = await currentNotices().finally(() => (isAsking = false));
  if (notices.length === 0) return TipMgr.getInstance().showMsgTip(MainTextDic.s28);
  // Above the screens of a login that is under way: a notice that is a web page would cover them without its board.
  await MainSceneMgr.getInstance().addNode(
    NotifitionMainEntity,
    NotifitionMainEntity.NAME,
    LayerLevel.middle,
    notices,
  );
}

async function currentNotices(): Promise<Notice[]> {
  const server = MainMgr.getInstance().loginData.getSelectSID() ?? '';
  const reply = (await GameCFG.requestNotify(server).catch(() => null)) as { noticeList?: Notice[] } | null;
  const now = Math.floor(clock.wallTime / 1000);
  return (reply?.noticeList ?? []).filter(
    ({ startTime, endTime }) => Number(startTime) <= now && now <= Number(endTime),
  );
}
