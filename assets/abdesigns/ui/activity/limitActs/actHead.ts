import type { RichText, Sprite } from '../../../../../src/engine';
import type { CountDownComp } from '../../../../../src/ui/controls/CountDownComp';
import { atTop, countDown, image, label, notice } from '../../../../kit';
import { type AnyHandle, type Handle, node } from '../../../../prefab';

const ACTS = 'ui/activity/limitActs';
/** The y at which the sheet below the head begins. */
export const SHEET_TOP = 336;

interface ActHead {
  head: AnyHandle;
  titleSp: Handle<Sprite>;
  bannerSp: Handle<Sprite>;
  descLb: Handle<RichText>;
  countDownLb: Handle<CountDownComp>;
}

/** The upper part of an activity's page: its title, its description, the remaining time and its picture. */
export function actHead(picture: string): ActHead {
  const titleSp = image(`${ACTS}/img/${picture}`, { name: 'title', anchor: [0, 0.5], at: [-338, 84] });
  const bannerSp = image(`${ACTS}/bigBg/${picture}`, { name: 'banner', anchor: [0.5, 0], at: [210, -126] });
  const descLb = node({ name: 'words', at: [0, 24] }).with('RichText', { fontSize: 24, maxWidth: 396 });
  const countDownLb = countDown({ name: 'time', style: 'amount', align: 'left', at: [-138, -42] });
  const words = notice([430, 136], { name: 'about', at: [-126, -42] }).add(
    descLb,
    label({ text: '剩余', style: 'light', fontSize: 22, align: 'left', at: [-195, -42] }),
    countDownLb,
  );
  const head = atTop(node({ name: 'head', size: [720, 260] }, [bannerSp, titleSp, words]), 84);
  return { head, titleSp, bannerSp, descLb, countDownLb };
}
