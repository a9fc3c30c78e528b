import { closeButton, label, panel, screen, veil } from '../../../kit';
import { scroller } from './scroller';

/** The recommended age for the game. */
const tx = label({ wrap: 600, align: 'left', anchor: [0.5, 1] });
const { view, contentNode } = scroller([608, 640], tx);
const btnClose = closeButton();

export default screen(
  veil(),
  panel({ title: '适龄提示', size: [672, 800], close: btnClose }, [view.set({ at: [0, -38] })]),
).with('UIAgeTips', { btnClose, tx, contentNode });
