import { animation } from '../../../../../animation';
import { boardBurst } from '../../../../../kit/fight/boardMotion';

export default animation(0.6, boardBurst(0.6, 96, { turn: -240 }));
