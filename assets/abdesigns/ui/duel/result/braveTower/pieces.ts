import { AS_NEEDED, image, label, LINE, states } from '../../../../../kit';
import { type AnyHandle, node } from '../../../../../prefab';

/* Pieces for the result of a brave tower's floor, won or lost: stars, scores and the best hero. */

const task = (at: readonly [number, number], i: number) => {
  const star = image('resources/common/img/star', { name: 'star', at: [-230, 0], size: [36, 36] });
  const infos = label({ name: 'task', style: 'light', align: 'left', at: [-200, 0], size: [430, 34] });
  const line = node({ name: `task${i}`, at: [at[0], at[1] - i * 40], size: [500, 40] }, [star, infos]);
  const state = line.with(
    'StateView',
    states({ of: star, grey: [false, true] }, { of: infos, colour: ['#FFE9A8', '#A9B4C8'] }),
  );
  return line.with('BraveTower/UIBraveTowerResultTaskItem', { infos, state });
};

const amount = (name: string, text: string, x: number) => {
  const value = label({ name: 'value', text: '0', style: 'amount', at: [0, -16] });
  return {
    value,
    part: node({ name, at: [x, 0] }, [label({ text, style: 'light', fontSize: 22, at: [0, 16] }), value]),
  };
};

/** The result of a floor, from its heading down. */
export function floorResult(top: number, more: readonly AnyHandle[] = []) {
  const layer = label({ name: 'layer', style: 'page', at: [0, top] });
  const high = image('ui/common/img/pill_next', { name: 'best', at: [200, top], size: [116, 40] }).add(
    label({ text: '新纪录', style: 'pillNext' }),
  );
  const uiTaskItems = [0, 1, 2].map((i) => task([0, top - 50], i));
  const [score, board, power] = [
    amount('stars', '星星', -220),
    amount('board', '棋盘', -80),
    amount('power', '以弱胜强', 60),
  ] as const;
  const allScore = label({ name: 'sum', style: 'power', fontSize: 26, at: [216, 0] });
  const scores = node({ name: 'scores', at: [0, top - 196] }, [score.part, board.part, power.part, allScore]);
  const rewardNode = node({ name: 'rewards', at: [0, top - 286], size: [0, 82] });
  rewardNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 20 });
  const sk = node({ name: 'hero' }).with('Skeleton').with('SkeletonComponent');
  const content = node({ name: 'content' }, [layer, high, ...uiTaskItems, scores, rewardNode, ...more]);
  return {
    content,
    sk,
    uiTaskItems,
    fields: {
      layer,
      scoreValue: score.value,
      xiaoScore: board.value,
      power: power.value,
      allScore,
      hightTag: high.node,
      rewardNode,
    },
  };
}
