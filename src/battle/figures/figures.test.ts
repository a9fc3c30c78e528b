import { beforeAll, expect, test, vi } from 'vitest';
import { allyText } from '../../../content/allies';
import { expectError, game, play } from '../../../tests/ann';
import { ClipPlayer, Label, Prefab, ProgressBar, SceneNode, scenes, Sprite } from '../../engine';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AudioMgr } from '../../ui/sound/AudioMgr';
import { DuelAssistHeroDialog } from '../banners/DuelAssistHeroDialog';
import { DuelOtherSkillPic } from '../banners/DuelOtherSkillPic';
import { effectPath, skillPicOf } from '../battleResources';
import { BattleMode, DuelType } from '../engine/defs/DuelEnums';
import type { SkillEffectRow } from '../engine/defs/rows';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { DuelBloodView } from './DuelBloodView';
import { DuelHurtNum } from './DuelHurtNum';
import { DuelNodePool } from './DuelNodePool';
import { giveBackEffect, showEffect, takeEffect } from './effects';
import { SkillAnimView } from './SkillAnimView';

let layer: SceneNode;
beforeAll(async () => {
  await play();
  await game.login('ann');
  const pieces = ['pvpblood', 'duelhurtnum', 'duelpvphurtnum', 'duelNullNode', 'duelAssistHeroDialog'].map(
    (name) => `${PathDefine.duelPath.head}/${name}`,
  );
  const loads = [...pieces, effectPath('arrow'), effectPath('arrowHit')].map((path) =>
    LoadMgr.inst.load(path, Prefab),
  );
  await game.pass(500);
  await Promise.all(loads);
  layer = new SceneNode('layer');
  scenes.running!.addChild(layer);
});

test('the PvP life bar shows a loss in 40 steps, and lights a pip for each power', () => {
  const view = new DuelBloodView(100, BattleMode.pvp, 5, DuelType.atkDuel);
  view.initView(100, 0);
  view.updateView(80, 2);
  const shown = () => view.findComponents(ProgressBar).map(({ progress }) => Number(progress.toFixed(3)));
  view.update();
  expect(shown()).toEqual([0.995, 0.8]);
  for (let i = 1; i < 40; i++) view.update();
  expect(shown()).toEqual([0.8, 0.8]);
  view.updateView(30, 2);
  for (let i = 0; i < 20; i++) view.update();
  view.updateView(60, 2);
  for (let i = 0; i < 40; i++) view.update();
  expect(shown()).toEqual([0.6, 0.6]);
  const lit = view._prefabNode!.find('powerNode')!.children.map((pip) => pip.find('power_1')!.active);
  expect(lit).toEqual([true, true, false, false]);
  view.destroy();
});

test('a damage number is rounded up, has the colour of its side, and its node is used again', async () => {
  const hurt = {
    type: DuelType.atkDuel,
    node: layer,
    pos: [5, 6],
    eid: 3,
    battleType: BattleMode.pve,
  } as const;
  const create = (num: number) => DuelHurtNum.create({ ...hurt, pos: [5, 6], num, isBaoJi: false });
  const first = create(12.3);
  const texts = first.findComponents(Label).filter(({ node }) => node.activeInHierarchy);
  expect(texts.map(({ text, node }) => [node.name, text])).toEqual([['RedLabel', '13']]);
  expect(DuelNodePool.view_pool_obj_number.get('DuelHurtNum0')).toBe(1);
  await game.pass(1000);
  expect([first.parent, DuelNodePool.view_pool_obj_number.get('DuelHurtNum0')]).toEqual([null, 0]);
  expect(create(7)).toBe(first);
  DuelNodePool.clear_all_pool();
});

test.each([
  [3, '-3'],
  [0, '-0'],
])('in PvP a loss of %d reads %s', (num, text) => {
  const hurt = { type: DuelType.atkDuel, node: layer, battleType: BattleMode.pvp, num };
  const labels = DuelHurtNum.create({ ...hurt, pos: [0, 0], isBaoJi: false }).findComponents(Label);
  expect(labels.find(({ node }) => node.name === 'RedLabel')!.text).toBe(text);
  DuelNodePool.clear_all_pool();
});

/**
 * Two arrows, fired 20 frames apart, and the effects they show when they arrive. The timeline's own end comes too
 * early.
 */
const ARROWS = {
  id: 1,
  time: [0, 0, 20, 10],
  effectType: [8, 1, 1, 4],
  range: [2, 1, 1, 0],
  name: ['arrowHit', 'arrow', 'arrow', ''],
  size: [
    [1, 1],
    [1, 1],
    [1, 1],
    [1, 1],
  ],
  pos: [],
  offset: [],
} as unknown as SkillEffectRow;

test('the skill banner of a hero without a picture does not show that of another hero', async () => {
  await LoadMgr.inst.load(skillPicOf(1), Prefab);
  const call = { skillId: 9022, type: DuelType.atkDuel, country: 1, battle: BattleMode.pve, node: layer };
  const faces: boolean[] = [];
  for (const heroId of [9005, 999005]) {
    const banner = DuelOtherSkillPic.create({ ...call, heroId })!;
    await game.pass(300);
    faces.push(banner._prefabNode!.find('node/heroImg')!.getComponent(Sprite)!.frame !== null);
    await game.pass(2000);
  }
  expect(faces).toEqual([true, false]);
  expectError();
  DuelNodePool.clear_all_pool();
});

test('an effect plays its sound each time it is shown', async () => {
  const sounds = vi.spyOn(AudioMgr, 'playSound').mockReturnValue();
  for (let i = 1; i <= 3; i++) {
    void showEffect('arrowHit', layer, [0, 0], 1);
    await game.pass(1000);
    expect(sounds).toHaveBeenCalledTimes(i);
  }
  sounds.mockRestore();
  DuelNodePool.clear_all_pool();
});

const unit = (x: number, side: DuelType) =>
  ({
    _pos: [x, 0],
    getDuelType: () => side,
    playSkelAnim: () => {},
    _IDuelHeroView: null,
  }) as never as DuelHeroData;

/** A cast of the left unit at the right one. */
const castOf = (skillRaw: SkillEffectRow, target = unit(90, DuelType.defDuel)) =>
  new SkillAnimView({
    skillId: 9022,
    heroObj: unit(0, DuelType.atkDuel),
    targetObj: target,
    eventPos: null,
    petData: null,
    topNode: layer,
    bottomNode: layer,
    battleMode: BattleMode.pvp,
    skillRaw,
  });

test('at its end, a cast removes its effects and stops the shaking of the field', () => {
  const cast = castOf({ ...ARROWS, time: [0, 5, 10], effectType: [2, 3, 4], name: ['arrowHit', '', ''] });
  const stop = vi.fn();
  cast.setStopScreenVibrateHandler(stop);
  const before = layer.children.length;
  cast.update(1 / 60);
  expect([layer.children.length - before, stop.mock.calls.length]).toEqual([1, 0]);
  cast.update(10 / 60);
  expect([layer.children.length - before, stop.mock.calls.length]).toEqual([0, 1]);
  DuelNodePool.clear_all_pool();
});

/** Makes the strike effects in the pool loop. */
function loopStrikes(): void {
  for (const node of [takeEffect('arrowHit')!, takeEffect('arrowHit')!]) {
    node.getComponent(ClipPlayer)!.state()!.wrap = 'loop';
    giveBackEffect('arrowHit', node);
  }
}

test.each(['pictures', 'no pictures', 'strikes without an end'])(
  'a cast with %s reports the hit of each arrow, and ends once',
  async (what) => {
    if (what === 'strikes without an end') loopStrikes();
    const missing = vi.spyOn(LoadMgr.prototype, 'get');
    if (what === 'no pictures') missing.mockReturnValue(null);
    const target = unit(90, DuelType.defDuel);
    const cast = castOf(ARROWS, target);
    const heard: unknown[] = [];
    cast.setHurtOverHandler((...hit) => heard.push(hit));
    cast.setSkillOverHandler((...end) => heard.push(end));
    for (let frame = 0; frame < 120; frame++) {
      if (!cast.isOver()) cast.update(1 / 60);
      await game.pass(1000 / 60);
    }
    expect(heard).toEqual([
      [2, 1],
      [2, 2],
      [9022, target],
    ]);
    missing.mockRestore();
    DuelNodePool.clear_all_pool();
  },
);

test('a speech bubble stays on the screen while its speaker runs in, and then stands above him', async () => {
  const bubble = DuelAssistHeroDialog.create(allyText(1109), layer);
  const paper = bubble._prefabNode!.find('Node/zd_pop_bg')!;
  const places: number[] = [];
  for (const x of [-520, -150]) {
    bubble.setPosition(x, 0);
    await game.pass(100);
    places.push(x + paper.parent!.x + paper.x - paper.width / 2);
  }
  expect([places[0], paper.x]).toEqual([-352, 0]);
});

test('a speech bubble stands in front of words that appear after it', async () => {
  const bubble = DuelAssistHeroDialog.create(allyText(1109), layer);
  layer.addChild(new SceneNode('dodged'));
  await game.pass(100);
  expect(layer.children.at(-1)).toBe(bubble);
});
