import {
  atBottom,
  avatar,
  between,
  COMMON,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  sideBySide,
  slot,
  states,
  tabs,
  tabsOf,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { type AnyHandle, node } from '../../../prefab';

/* The ranking of a brave tower and the rewards by place, with the player's own place below. */

const WIDTH = 608;
const size = [WIDTH, ROW_HEIGHT] as const;

const place = () => {
  const bg = slot({ name: 'ground', size: [96, 64] });
  const rankText = label({ name: 'rank', style: 'sum', fontSize: 24, size: [88, 36] });
  return node({ name: 'place', at: [-246, 0], size: [96, 64] }, [bg, rankText]).with(
    'BraveTower/UIBraveRankNode',
    { bg, rankText },
  );
};
const row = (own: boolean, name: string, parts: readonly AnyHandle[]) =>
  image(`${COMMON}/${own ? 'row_on' : 'row'}`, { name, size }).add(...parts);

const amounts = () => {
  const starValue = label({ name: 'stars', style: 'sum', fontSize: 28 });
  const scoreValue = label({ name: 'score', style: 'sum', fontSize: 24 });
  const icon = (path: string) => image(path, { size: [30, 30] });
  return {
    starValue,
    scoreValue,
    parts: [
      sideBySide({ name: 'won', at: [214, 20], gap: 6 }, [icon('resources/common/img/star'), starValue]),
      sideBySide({ name: 'points', at: [214, -20], gap: 6 }, [icon('ui/icon/item/item_049'), scoreValue]),
    ],
  };
};

function player(own: boolean) {
  const uiRank = place();
  const uiAvatar = avatar({ name: 'head', card: true, at: [-138, 2], scale: 0.82 });
  const playerName = label({ name: 'name', style: 'heading', align: 'left', at: [-78, 18], size: [220, 34] });
  const serverName = label({
    name: 'server',
    style: 'caption',
    align: 'left',
    at: [-78, -22],
    size: [220, 28],
  });
  const { starValue, scoreValue, parts } = amounts();
  const who = node({ name: 'who' }, [uiAvatar, playerName, serverName, ...parts]);
  const free = label({ name: 'free', text: own ? 3020014 : 3050004, style: 'caption', at: [20, 0] });
  const root = row(own, own ? 'own' : 'player', [uiRank, who, free]);
  const state = root.with(
    'StateView',
    states({ of: who, shown: [true, false] }, { of: free, shown: [false, true] }),
  );
  return root.with('BraveTower/UIBraveRankItem', {
    uiRank,
    uiAvatar,
    playerName,
    serverName,
    starValue,
    scoreValue,
    state,
  });
}

const rewardsOf = () => {
  const uiRank = place();
  const reward = node({ name: 'rewards', anchor: [0, 0.5], at: [-176, 0], size: [470, 88] });
  reward.with('Layout', { type: LINE, spacingX: 12 });
  return row(false, 'reward', [uiRank, reward]).with('BraveTower/UIBraveRewardItem', { uiRank, reward });
};

const ownReward = () => {
  const uiRank = place();
  const timeText = label({ name: 'time', style: 'body', align: 'left', at: [-170, 0], size: [280, 36] });
  const { starValue, scoreValue, parts } = amounts();
  return row(true, 'own', [uiRank, timeText, ...parts]).with('BraveTower/UIBraveRewardMyItem', {
    uiRank,
    timeText,
    starValue,
    scoreValue,
  });
};

/** A page of the window below the tabs. */
const page = (name: string, rows: ReturnType<typeof list>, own: AnyHandle) =>
  node({ name, size: [640, 1000] }, [between(rows, 92, 164), atBottom(own, 28)]).with('Widget', {
    isAlignTop: true,
    top: 78,
    isAlignBottom: true,
  }).node;

const rankList = list({ size: [640, 744], edge: 12, row: player(false) });
const rewardList = list({ size: [640, 744], edge: 12, row: rewardsOf() });
const [myRank, myReward] = [player(true), ownReward()];
const rankVode = page('ranking', rankList, myRank);
const rewardNode = page('rewards', rewardList, myReward);
const kinds = tabs(['排名', '奖励'], { at: [0, 0] });
const title = label({ name: 'title', style: 'title' });

export default popup(
  panel({ title, size: [672, 1080], grows: true }, [
    rankVode,
    rewardNode,
    kinds.with('Widget', { isAlignTop: true, top: 96 }).node,
  ]),
).with('BraveTower/UIBraveTowerTab', {
  title,
  uiBtnTab: kinds.get('Button/UIBtnTab'),
  uiBtnTabItem: tabsOf(kinds),
  rankVode,
  rewardNode,
  rankList,
  myRank,
  rewardList,
  myReward,
});
