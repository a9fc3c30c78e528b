import type { RichText, Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { TextLanguage } from '../../framework/common/TextLanguage';
import type { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { ActTabParam } from './ActTabParam';

/** Elements above the list on pages of the activity hall. */
export interface ActHead {
  descLb: RichText;
  bannerSp: Sprite;
  titleSp: Sprite;
  countDownLb: CountDownComp;
}

/** Seconds until a moment, 0 when it has passed. */
export const secondsUntil = (moment: number): number => Math.max(0, moment - secondsNow());

export const countDownTo = (label: CountDownComp, moment: number, onEnd?: () => void): void =>
  void label.countDown(secondsUntil(moment), onEnd);

/** Shows an activity's description, pictures and remaining time. */
export function showActHead(screen: Entity, view: ActHead, { actId, actType }: ActTabParam): void {
  const { MAct } = GameModel.inst;
  countDownTo(view.countDownLb, MAct.getActEndTimeByActId(actId));
  const look = MAct.getActUICfg(actType);
  if (!look) return;
  void view.bannerSp.url(screen, format(PathDefine.limitActBigBgUrl, look.banner));
  void view.titleSp.url(screen, format(PathDefine.limitActNameSpUrl, look.title));
  view.descLb.text = TextLanguage.getText(look.desc);
}
