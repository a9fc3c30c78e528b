import type { HorizontalAlign, SceneNode } from '../../../../src/engine';
import { AS_NEEDED, assetItem, button, headItem, image, label, LINE, SCREENS, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { color, type Handle, node } from '../../../prefab';

const CENTER: HorizontalAlign.CENTER = 1;

const CARD = [104, 132] as const;

const side = (name: string, x: number) => {
  const head = headItem({ name: 'head', scale: 0.86, at: [0, 10] });
  const nameLb = label({ name: 'name', style: 'name', fontSize: 23, at: [0, -54] });
  const scoreLb = node({ name: 'score', at: [0, -84] }).with('RichText', {
    fontSize: 24,
    color: color('#FFF3DC'),
    horizontalAlign: CENTER,
  });
  return { node: node({ name, at: [x, 0] }, [head, nameLb, scoreLb]), head, nameLb, scoreLb };
};

/**
 * The part below the hero after a fight: the two players, three cards to choose from, and the button to close.
 * Victory and defeat place it at different heights.
 */
export function resultPanel(y: { title: number; players: number; cards: number; close: number }) {
  const titleLb = label({ name: 'title', style: 'page', fontSize: 30, at: [0, y.title] });
  const [own, enemy] = [side('self', -170), side('enemy', 170)];
  const versus = label({ text: 'VS', style: 'festive', fontSize: 40 });
  const vsComp = node({ name: 'players', at: [0, y.players] }, [own.node, versus, enemy.node]).with(
    'ArenaVsComp',
    {
      selfNameLb: own.nameLb,
      selfHead: own.head,
      selfScoreLb: own.scoreLb,
      enemyNameLb: enemy.nameLb,
      enemyHead: enemy.head,
      enemyScoreLb: enemy.scoreLb,
    },
  );
  const back = image(`${SCREENS}/card_back`, { name: 'back', size: CARD });
  const card = node({ size: CARD }, [assetItem({ name: 'item', scale: 0.92 }), back]);
  card.with('Button', { pressScale: PRESS_SCALE });
  const rewardLayout = node({ name: 'cards', size: [0, CARD[1]] }, [card]);
  rewardLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 30 });
  const timeOutLb = label({ name: 'time', style: 'light', fontSize: 22, at: [0, -84] });
  const rewardNode = node({ name: 'rewards', at: [0, y.cards] }, [rewardLayout, timeOutLb]);
  const close = button('yellow', {
    name: 'close',
    text: '返回',
    size: 'large',
    width: 216,
    at: [0, y.close],
  });
  const root: Handle<SceneNode> = node({}, [titleLb, vsComp, rewardNode, close]);
  const rewardState = root.with(
    'StateView',
    states({
      of: vsComp,
      at: [
        [0, y.players],
        [0, (y.players + y.cards) / 2],
      ],
    }),
  );
  return { root, close, fields: { vsComp, rewardNode, rewardLayout, rewardState, timeOutLb, titleLb } };
}
