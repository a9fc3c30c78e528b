import { animation } from '../../../../../animation';
import { boardBurst } from '../../../../../kit/fight/boardMotion';

export default animation(0.6, boardBurst(0.6, 78, { from: 230, to: 310, fall: 14 }));
