import { animation } from '../../../../../animation';
import { boardBurst } from '../../../../../kit/fight/boardMotion';

export default animation(0.5, boardBurst(0.5, 62, { fall: -26 }));
