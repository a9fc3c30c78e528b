import type { HorizontalAlign, Toggle } from '../../../../src/engine';
import type { PTaskUI } from '../../../../src/features/activities/platform/PTaskUI';
import { textColours } from '../../../kit/colours';
import { AS_NEEDED, button, dialog, image, LINE, popup } from '../../../kit';
import { color, type Handle, node } from '../../../prefab';

const CENTER: HorizontalAlign.CENTER = 1;

interface OfferOptions {
  title: string | number;
  icon: string;
  words: string;
  action: string;
  /** A check box shown instead of a reward. */
  toggle?: Handle<Toggle>;
}

/** An offer of the platform: a picture, a text, a reward and a button. */
export function offer({ title, icon, words, action, toggle }: OfferOptions): Handle<PTaskUI> {
  const rtDec1 = node({ name: 'words', at: [0, 50] }).with('RichText', {
    text: words,
    color: color(textColours.body),
    fontSize: 25,
    lineHeight: 36,
    maxWidth: 460,
    horizontalAlign: CENTER,
  });
  const loRewards = node({ name: 'rewards', at: [0, -52], size: [0, 90] });
  loRewards.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 16, alignVertical: true });
  const btOpen = button('yellow', { name: 'open', text: action, width: 260, at: [0, -156] });
  const window = dialog({ title, size: [560, 500], close: true }, [
    image(icon, { name: 'icon', at: [0, 146], size: [104, 104] }),
    rtDec1,
    toggle ?? loRewards,
    btOpen,
  ]);
  return popup(window).with('PTaskUI', {
    btOpen,
    rtDec1,
    ...(toggle ? { toTip: toggle } : { loRewards: loRewards.node }),
  });
}
