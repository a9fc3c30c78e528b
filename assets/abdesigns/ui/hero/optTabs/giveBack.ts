import type { SceneNode } from '../../../../../src/engine';
import {
  atBottom,
  belowNotch,
  between,
  COMMON,
  countrySift,
  empty,
  helpButton,
  image,
  label,
  list,
  sheet,
  sideBySide,
  states,
} from '../../../../kit';
import type { HelpDescId } from '../../../../../src/base/HelpIdDefine';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { type AnyHandle, type Handle, node } from '../../../../prefab';

const TOP = 444;
const ACTIONS = 112;
const REWARDS = 148;

const items = (size: readonly [number, number], name: string) =>
  list({ name, size, grid: true, gap: 27, edge: 16, row: 'ui/commonDuel/assets/assetItem', selects: true });

/**
 * The common parts of all tabs: the chosen heroes on a stage, below them the heroes to choose from, the returned
 * items and the actions. `help` explains what is lost.
 */
export function giveBackTab(help: HelpDescId, chosen: AnyHandle, actions: readonly AnyHandle[]) {
  const sift = countrySift({ name: 'countries', at: [0, -76], width: 640, height: 88 });
  const heroes = items([720, 300], 'heroes');
  const nothing = empty('没有符合条件的英雄', { at: [0, 6] });
  heroes.add(nothing);
  const curLb = label({ name: 'listed', style: 'plaque', fontSize: 28 });
  const maxLb = label({ name: 'owned', style: 'plaque', fontSize: 28 });
  const counts = sideBySide({ gap: 6 }, [
    label({ text: '可选', style: 'plaque', fontSize: 28 }),
    curLb,
    label({ text: '/', style: 'plaque', fontSize: 28 }),
    maxLb,
  ]);
  const sign = image(`${COMMON}/plaque`, { name: 'counts', size: [270, 64] }).add(counts);

  const rewards = items([720, REWARDS], 'rewards');
  const back = label({ text: '返还', style: 'heading', align: 'left', at: [-328, 0] });
  const noReward = label({ name: 'noReward', text: '选择英雄后，这里显示会返还什么', style: 'caption' });
  const paper = sheet({ top: TOP }, [sign, sift]).add(
    between(heroes, 124, ACTIONS + REWARDS + 40),
    atBottom(node({ name: 'back', size: [720, 40] }, [back]), ACTIONS + REWARDS),
    atBottom(rewards, ACTIONS),
    atBottom(noReward, ACTIONS + REWARDS / 2),
    atBottom(node({ name: 'actions', size: [720, ACTIONS] }, actions)),
  );
  const listState = heroes.with('StateView', states({ of: nothing, shown: [true, false] }));
  const root: Handle<SceneNode> = node({ size: [720, 1280] }, [
    belowNotch(chosen, 100),
    belowNotch(node({ name: 'rules', size: [720, 88] }, [helpButton(help, { at: [-308, 0] })]), 100),
    paper,
  ]);
  root.with('Widget', { isAlignTop: true, isAlignBottom: true });
  const fields = {
    list: heroes,
    listState,
    countrySift: sift,
    rewardList: rewards,
    rewardTitle: back.node,
    noReward: noReward.node,
    curLb,
    maxLb,
  };
  return { root, fields };
}

/** The place for a chosen hero, with a plus while it is free. */
export function place(size: number, at: readonly [number, number] = [0, 0]) {
  const plus = image(`${COMMON}/plus`, { name: 'plus', scale: size / 76 });
  const ground = image('ui/icon/quality/cm_bag_00', { name: 'place', at, size: [size, size] }).add(plus);
  return ground.with('Button', { pressScale: PRESS_SCALE });
}
