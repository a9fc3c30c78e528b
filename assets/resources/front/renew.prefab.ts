import { atBottom, atTop, bar, button, image, label, labelOf, screen } from '../../kit';
import { node } from '../../prefab';

/** How far the start is. */
const bgSp = image('resources/bg/img_loading_bg');
const progress = bar('experience', { width: 560, at: [0, -10] });
const percentLb = progress.child('num').get('Label');
const tipLb = label({ style: 'name', at: [0, 34], size: [660, 40] });
const gameTipLb = label({ style: 'light', at: [0, -58], size: [660, 40] });
const healthLb = label({ style: 'light', fontSize: 20, at: [0, -104], size: [690, 30] });
const versignLb = label({ style: 'light', fontSize: 20, at: [0, -132], size: [690, 30] });
const btnClear = button('blue', { size: 'small', width: 170 });
const clearTipLb = label({ style: 'light', fontSize: 20, at: [-80, 0], size: [500, 30] });
const clearing = node({ size: [720, 88] }, [clearTipLb, btnClear.node.set({ at: [260, 0] })]);
const foot = node({ size: [720, 300] }, [tipLb, progress, gameTipLb, healthLb, versignLb]);

export default screen(
  bgSp,
  atTop(image('resources/bg/logo1', { at: [0, 440] }), 140),
  atTop(clearing, 40),
  atBottom(foot, 20),
).with('UpdateUI', {
  tipLb,
  gameTipLb,
  bar: progress,
  percentLb,
  bgSp,
  btnClear,
  clearLb: labelOf(btnClear),
  clearTipLb,
  healthLb,
  versignLb,
});
