import { closeButton, label, panel, screen } from '../../../kit';
import { scroller } from './scroller';

/** For whom the game is made. */
const tx = label({ wrap: 600, style: { size: 24, colour: '#4C5561' } });
const { view, contentNode } = scroller([608, 640], tx);
const btnClose = closeButton();

export default screen(
  panel({ title: '适龄提示', size: [672, 800], close: btnClose }, [view.set({ at: [0, -38] })]),
).with('UIAgeTips', { btnClose, tx, contentNode });
