import { expect, test } from 'vitest';
import { PSC } from '../../../src/base/PSC';
import { Refused } from '../../refusals';
import { TestClient, testServer } from '../../testing';

test('the server keeps how far a player is in the tutorial, and refuses invalid steps', () => {
  const { server } = testServer();
  const ann = new TestClient(server).login('ann');
  for (const id of ['1#1005', '2#3']) expect(ann.ask(PSC.SaveGuide, { rid: '1#1000', id }).code).toBe(0);
  ann.ask(PSC.SaveGuide, { rid: '0#0', id: '-1#-1' });
  for (const wrong of ['', '1005', '1#', '1#2#3', '__proto__'])
    expect([
      ann.ask(PSC.SaveGuide, { rid: wrong, id: '1#1' }).code,
      ann.ask(PSC.SaveGuide, { rid: '1#1', id: wrong }).code,
    ]).toEqual([Refused.invalid, Refused.invalid]);

  const { intro } = new TestClient(server).login('ann').ask(PSC.PlayerOnline).body!;
  expect(intro!.guide!.map).toEqual({ '1#1000': { value: '2#3' }, '0#0': { value: '-1#-1' } });
});
