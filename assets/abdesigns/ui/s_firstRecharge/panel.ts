import type { SceneNode } from '../../../../src/engine';
import { atBottom, atTop, image, label, scene, stars, tab } from '../../../kit';
import { SCREEN } from '../../../kit/measures';
import { type AnyHandle, type Handle, node } from '../../../prefab';

interface Offer {
  /** The number of the offer, from 1. */
  place: number;
  hero: number;
  stars: number;
  ground: string;
  /** A text with the condition of the offer. */
  words: string;
}

const HERO_NAMES = 202000;
const TABS = ['首充礼包', '累充百元'];

/** An offer of the first recharge: its hero on a stage, and the button to the other offer. `more` stands at the top. */
export function panel(offer: Offer, more: readonly AnyHandle[] = []): Handle<SceneNode> {
  const star = stars(offer.stars, { name: 'star', size: 34, at: [-280, -142] });
  const stage = scene({ ground: offer.ground, height: 632 }, [
    image(`ui/icon/hero_image/${offer.hero}`, { anchor: [0.5, 0], at: [-16, -16], scale: 1.2 }),
  ]);
  const hero = atBottom(node({ name: 'hero', size: [420, 480] }), 632);
  hero.with('Button');
  const head = node({ name: 'head', size: [SCREEN[0], 0] }, [
    label({ text: HERO_NAMES + offer.hero, style: 'page', fontSize: 46, align: 'left', at: [-336, -90] }),
    star,
    label({ text: offer.words, style: 'name', align: 'left', at: [-336, -188] }),
    ...more,
  ]);
  const tabs = TABS.map((text, i) =>
    tab(text, { name: `btn${i + 1}`, width: 216, at: [(i - 0.5) * 228, 0], selected: i + 1 === offer.place }),
  );
  const root = node({ name: `other${offer.place}`, size: SCREEN }, [
    stage,
    hero,
    atTop(head),
    atBottom(node({ name: 'tabs', size: [SCREEN[0], 72] }, tabs), 528),
  ]);
  root.with('Widget', { isAlignTop: true, isAlignBottom: true });
  root.with('EqualRatioScale', { targetNode: stage, startWid: SCREEN[0], startHgt: SCREEN[1] });
  return root;
}
