import { boardEffect } from '../../../../../kit/fight';

/** A piece is kicked off the board. */
export default boardEffect({ tones: ['#E2921F', '#FFE0A0', '#FFFFFF'], bits: 'rock', count: 8 });
