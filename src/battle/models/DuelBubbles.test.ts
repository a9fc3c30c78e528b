import { expect, test, vi } from 'vitest';
import '../../feature';
import { RefDataMgr } from '../../config/RefDataMgr';
import { DuelAssistHeroDialog } from '../banners/DuelAssistHeroDialog';
import type { DuelView } from '../DuelView';
import { BattleStyle, DuelType } from '../engine/defs/DuelEnums';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { DuelBubbles } from './DuelBubbles';

const [START, FEW_LEFT, ANY] = [1, 2, 3];
const PASS = 105;

type Talk = [chapterId: number, target: number, ...more: Partial<{ vsAB: number; targetNum: number }>[]];

/** Text 10 and the answer 11 belong to the first row, 20 and 21 to the second. */
const rowOf = ([chapterId, target, more]: Talk, i: number) => ({
  id: i,
  systemId: [BattleStyle.defalut],
  chapterId,
  target,
  vsAB: 1,
  targetNum: 2,
  ...more,
  dialogueA: [[10 * (i + 1)], [1, 10 * (i + 1) + 1]],
});

test.each<[what: string, talks: Talk[], said: string[]]>([
  ['an answer comes from the other side', [[0, START]], ['own 10', 'enemy 11']],
  ['enemies may begin', [[0, START, { vsAB: 2 }]], ['enemy 10', 'own 11']],
  [
    'the start goes first',
    [
      [0, START],
      [0, ANY],
    ],
    ['own 10', 'enemy 11', 'own 20', 'enemy 21'],
  ],
  [
    'the own words of a pass leave no room for others',
    [
      [0, START],
      [PASS, ANY],
    ],
    ['own 20', 'enemy 21'],
  ],
  ['words of another pass are not for this one', [[PASS + 1, ANY]], []],
  ['too many are left', [[0, FEW_LEFT]], []],
  ['few enemies are left', [[0, FEW_LEFT, { vsAB: 2 }]], ['enemy 10', 'own 11']],
  [
    'the last words of a pass for few units stand before its start',
    [
      [PASS, START],
      [PASS, FEW_LEFT, { vsAB: 2 }],
    ],
    ['enemy 20', 'own 21'],
  ],
])('fighters talk: %s', (_what, talks, said) => {
  vi.spyOn(RefDataMgr.inst, 'getRefData').mockReturnValue(talks.map(rowOf) as never);
  const heard: string[] = [];
  const ends: (() => void)[] = [];
  vi.spyOn(DuelAssistHeroDialog, 'create').mockImplementation((text, _parent, side, done) => {
    heard.push(`${side === DuelType.atkDuel ? 'own' : 'enemy'} ${text}`);
    ends.push(done!);
    return {} as DuelAssistHeroDialog;
  });
  const screen = { battleType: BattleStyle.defalut, customData: PASS, nodes: { layers: {} } } as DuelView;
  const unit = {} as DuelHeroData;
  const units = { [DuelType.atkDuel]: [unit, unit, unit], [DuelType.defDuel]: [unit] };
  const bubbles = new DuelBubbles(screen, () => units);
  for (let second = 1; second < 8; second++) {
    bubbles.tick(second);
    // No other bubble interrupts this one.
    bubbles.tick(second);
    ends.shift()?.();
  }
  expect(heard).toEqual(said);
});
