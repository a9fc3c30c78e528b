import { clock } from '../../engine';
import { LOG } from '../../base/LOG';
import { MainTextDic } from '../../launcher/tips/MainTextDic';
import { managers } from '../managers';

const RETRY_AFTER = 3000;

/**
 * Loads something that the game cannot go on without, and tries
 * until it succeeds. A restart ends this with the clock.
 */
export async function untilLoaded<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      LOG.E('the game cannot go on without this:', error);
      managers.Global.showTip(MainTextDic.s25);
      await clock.sleep(RETRY_AFTER);
    }
  }
}
