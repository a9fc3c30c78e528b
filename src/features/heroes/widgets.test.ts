import { afterAll, beforeAll, expect, test } from 'vitest';
import { heroScore, heroSkill, heroSkills, heroTop } from '../../../assets/kit';
import { useContent } from '../../config/testing';
import { clock, type Component, type ComponentType } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { StateView } from '../../ui/display/StateView';
import { WidgetsGame } from '../../ui/composite/testing';
import type { AnyHandle } from '../../../assets/prefab';
import { HeroItemTopInfo } from './widgets/HeroItemTopInfo';
import { HeroScore } from './widgets/HeroScore';
import { HeroSkillItem } from './widgets/HeroSkillItem';
import { SkillClickListComp } from './widgets/SkillClickListComp';
import { SkillClickListSet } from './widgets/SkillClickListSet';

const game = new WidgetsGame();

beforeAll(async () => {
  await game.start();
  useContent();
  game.load(PathDefine.uiCommon.uiItem.skill_item_prefab, heroSkill());
});
afterAll(() => game.end());

const shown = <T extends Component>(source: AnyHandle, type: ComponentType<T>): T =>
  game.show(source).node.getComponent(type)!;

test.each<[from: number, to: number, change: string | null, state: number, half: number]>([
  [1000, 1250, '+250', 0, 1125],
  [1000, 950, '-50', 1, 975],
  [1000, 1000, null, 0, 1000],
])('HeroScore counts the power from %d to %d', async (from, to, change, state, half) => {
  const score = shown(heroScore(), HeroScore);
  score.playPowerUp(from, to);
  const label = state === 1 ? score.powerDownLb : score.powerUpLb;
  expect(score.powerChangeNode.active ? label.text : null).toBe(change);
  expect([score.node.getComponent(StateView)!.CurState, score.ani.node.active]).toEqual([state, to > from]);
  await clock.pass(500);
  expect(Math.abs(Number(score.powerLb.text) - half)).toBeLessThanOrEqual(5);
  await clock.pass(600);
  expect([score.powerLb.text, score.powerChangeNode.active]).toEqual([String(to), false]);
});

test('HeroScore shows the final power when its counting is stopped', async () => {
  const score = shown(heroScore(), HeroScore);
  score.playPowerUp(100, 300);
  await clock.pass(200);
  score.stopPowerUp();
  await clock.pass(1000);
  expect(score.powerLb.text).toBe('300');
});

test.each([
  [45, 5],
  [50, 5],
  [60, 1],
  [100, 1],
  [140, 5],
])('a hero with star value %d shows %d stars', (star, count) => {
  const info = shown(heroTop(), HeroItemTopInfo).setStar(star);
  expect(info.starLayout.node.children.filter(({ active }) => active)).toHaveLength(count);
});

test('locked skills show the level that opens them, or hide on request', () => {
  const list = shown(heroSkills(), SkillClickListComp);
  const set = new SkillClickListSet(list);
  const look = () =>
    [list.eSkillLayout, list.pSkillLayout].map(({ node }) =>
      node.children.map((child) => {
        const { lvLb, unLockLvLb } = child.getComponent(HeroSkillItem)!;
        if (!child.active) return '-';
        return unLockLvLb.node.active ? unLockLvLb.text : lvLb.text;
      }),
    );
  // A hero of family 4 at level 4 has two active skills and the first passive one.
  set.setHeroInfo(4, 4).updateSkills();
  expect(look()).toEqual([
    ['1', '1', '9级解锁'],
    ['1', '6级解锁', '12级解锁'],
  ]);
  set.setHideBehindLock(true).updateSkills();
  expect(look()[1]).toEqual(['1', '6级解锁', '0']);
  set.setIsShowUnlock(false).updateSkills();
  expect(look()).toEqual([
    ['1', '1', '-'],
    ['1', '-', '-'],
  ]);
});
