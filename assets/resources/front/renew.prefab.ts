import { atBottom, atTop, bar, button, image, label, labelOf, screen, sides } from '../../kit';
import { node } from '../../prefab';

/** The loading screen at the start, with its progress. */
const bgSp = image('resources/bg/img_loading_bg');
const progress = bar('experience', { width: 560, at: [0, -10] });
const percentLb = progress.child('num').get('Label');
const tipLb = label({ style: 'name', at: [0, 34], size: [660, 40] });
const gameTipLb = label({ style: 'light', at: [0, -64], size: [660, 68] });
const healthLb = label({ style: 'light', fontSize: 20, at: [0, -98], size: [690, 54] });
const versignLb = label({ style: 'light', fontSize: 20, at: [0, -138], size: [690, 28] });
const btnClear = button('blue', { size: 'small', width: 150, at: [269, 0] });
const clearTipLb = label({ style: 'name', fontSize: 20, at: [0, 84], size: [660, 30] });
const corner = node({ size: [720, 72] }, [btnClear]);
const foot = node({ size: [720, 300] }, [clearTipLb, tipLb, progress, gameTipLb, healthLb, versignLb]);

export default screen(
  sides(),
  bgSp,
  atTop(image('resources/bg/logo1'), 20),
  atTop(corner, 196),
  atBottom(foot, 20),
)
  // The login screen may lie below.
  .with('InputBlocker')
  .with('UpdateUI', {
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
