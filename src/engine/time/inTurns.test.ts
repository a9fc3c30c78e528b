import { afterEach, expect, test, vi } from 'vitest';
import { freshScene } from '../testing';
import { clock } from './Clock';
import { frames } from './FrameLoop';
import { inTurns } from './inTurns';

afterEach(() => void vi.restoreAllMocks());

test.each([
  ['a fast phone takes all steps at once', 1, ['0123', '', '']],
  ['a slow one goes on after each frame', 10, ['01', '23', '']],
  ['one step at least is taken in each frame', 100, ['0', '1', '2']],
])('inTurns spreads steps over frames: %s', async (_, cost, expected) => {
  await freshScene();
  let [taken, spent] = ['', -100_000];
  vi.spyOn(clock, 'now', 'get').mockImplementation(() => spent);
  const step = (at: number) => () => {
    taken += at;
    spent += cost;
  };
  const owner = { valid: true };
  inTurns(owner, [0, 1, 2, 3].map(step));
  const turns = expected.map(() => {
    const turn = taken;
    taken = '';
    clock.advance(1000 / 60);
    return turn;
  });
  expect(turns).toEqual(expected);
  taken = '';
  owner.valid = false;
  clock.advance(1000);
  expect(taken).toBe('');
});

test('a touch that comes while a frame is drawn goes before the waiting steps of inTurns', async () => {
  await freshScene();
  vi.spyOn(clock, 'now', 'get').mockImplementation(() => spent);
  let spent = 0;
  const log: string[] = [];
  frames.afterDraw(() => {
    log.push('frame');
    clock.after(0, () => log.push('touch'));
  });
  inTurns({ valid: true }, [() => (spent += 100), () => log.push('step')]);
  clock.advance(1000);
  expect(log).toEqual(['frame', 'touch', 'step']);
});
