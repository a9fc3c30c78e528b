import { animation } from '../../../../../animation';
import { boardBurst } from '../../../../../kit/fight/boardMotion';

export default animation(0.42, boardBurst(0.42, 92));
