import { beforeEach, expect, test } from 'vitest';
import dialog from '../../../assets/abdesigns/ui/common/dialog.prefab';
import dialogToggle from '../../../assets/abdesigns/ui/common/dialogToggle.prefab';
import { clock } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import type { Dialog } from '../../framework/hub/DefineType';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { DialogEntity } from './DialogEntity';
import type { DialogToggleEntity } from './DialogToggleEntity';
import { freshGame, open, tap } from './testing';

const BESIDE = { x: 0, y: 600 };
let log: unknown[];

beforeEach(async () => {
  await freshGame({ [PathDefine.dialog]: dialog, [PathDefine.dialogToggle]: dialogToggle });
  TextLanguage.langs = { 2200031: 'Note', 70010: 'OK', 70011: 'Cancel' };
  log = [];
});

/** A question whose callbacks write to the log. */
const question = (name = '', more: object = {}) => ({
  content: name,
  isDoubleBtn: true,
  confirmBtnCb: (...given: unknown[]) => log.push(['yes', name, ...given]),
  cancelBtnCb: (...given: unknown[]) => log.push(['no', name, ...given]),
  onCloseCb: (how: number) => log.push([how, name]),
  ...more,
});

function seen({ view }: DialogEntity | DialogToggleEntity): unknown[] {
  const labels = [view.titleLB, view.contentLb, view.confirmBtnLb, view.concelBtnLb];
  return [...labels.map(({ text }) => text), view.cancelBtn.active, view.closeBtn.active];
}

test.each<[Partial<Dialog>, unknown[]]>([
  [{ content: 'Hi' }, ['Note', 'Hi', 'OK', 'Cancel', false, false]],
  [
    {
      content: 'Sell?',
      title: '',
      isDoubleBtn: true,
      confirmBtnDes: 'Sell',
      cancelBtnDes: '',
      showClose: true,
    },
    ['', 'Sell?', 'Sell', '', true, true],
  ],
])('a dialog with %j shows %j', async (param, shown) => {
  expect(seen(await open(SysDefine.Dialog, param))).toEqual(shown);
});

test.each<[string, object, (dialog: DialogEntity) => Promise<void>, unknown[]]>([
  [
    'confirm',
    {},
    ({ view }) => tap(view.confirmBtn),
    [
      ['yes', ''],
      [0, ''],
    ],
  ],
  [
    'cancel',
    {},
    ({ view }) => tap(view.cancelBtn),
    [
      ['no', ''],
      [1, ''],
    ],
  ],
  ['the close button', { showClose: true }, ({ view }) => tap(view.closeBtn), [[2, '']]],
  ['a tap beside it', {}, () => tap(BESIDE), [[2, '']]],
  ['a tap beside it, which is forbidden', { canEmptyClose: false }, () => tap(BESIDE), []],
  ['a tap on its text', {}, ({ view }) => tap(view.contentLb.node), []],
])('a dialog reacts to %s', async (_, more, act, heard) => {
  const entity = await open<DialogEntity>(SysDefine.Dialog, question('', more));
  await act(entity);
  await clock.pass(500);
  expect([log, entity.destroyed]).toEqual([heard, heard.length > 0]);
});

test('several dialogs can ask the same question at once, and each is answered once', async () => {
  const ask = (name: string): Promise<DialogEntity> =>
    open(SysDefine.Dialog, question(name, { content: 'Sell?' }));
  const [a, b] = [await ask('a'), await ask('b')];
  b.view.clickConfirm();
  b.view.clickConfirm();
  await clock.pass(500);
  expect([log, a.destroyed]).toEqual([
    [
      ['yes', 'b'],
      [0, 'b'],
    ],
    false,
  ]);
  a.view.clickCancecl();
  await clock.pass(500);
  expect(log.slice(2)).toEqual([
    ['no', 'a'],
    [1, 'a'],
  ]);
});

test('a dialog passes its check box on only with the confirmation', async () => {
  for (const isChecked of [true, false]) {
    const { view } = await open<DialogToggleEntity>(
      SysDefine.DialogToggle,
      question('q', { toggleContent: 'Not today' }),
    );
    expect(view.toggleLabel.text).toBe('Not today');
    if (isChecked) await tap(view.ToggleBtn.node);
    await tap(view.confirmBtn);
    await clock.pass(500);
  }
  const { view } = await open<DialogToggleEntity>(SysDefine.DialogToggle, question('q'));
  await tap(view.cancelBtn);
  await clock.pass(500);
  expect(log).toEqual([
    ['yes', 'q', true],
    [0, 'q'],
    ['yes', 'q', false],
    [0, 'q'],
    ['no', 'q'],
    [1, 'q'],
  ]);
});

test('a new question in an open toggle dialog replaces the old one and clears its check box', async () => {
  const entity = await open<DialogToggleEntity>(SysDefine.DialogToggle, question('first'));
  await tap(entity.view.ToggleBtn.node);
  // The second question replaces the first while that is open; its answer asks the third.
  const third = () => void open(SysDefine.DialogToggle, question('third'));
  expect(await open(SysDefine.DialogToggle, question('second', { confirmBtnCb: third }))).toBe(entity);
  expect([seen(entity)[1], entity.view.ToggleBtn.checked, log]).toEqual(['second', false, [[2, 'first']]]);
  await tap(entity.view.confirmBtn);
  await clock.pass(500);
  expect([seen(entity)[1], entity.destroyed, log.slice(1)]).toEqual(['third', false, [[0, 'second']]]);
});
