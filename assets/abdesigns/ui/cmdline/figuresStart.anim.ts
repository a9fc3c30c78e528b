import { animation } from '../../../animation';

/** Lets `OpenAniTweens` on the same node begin. */
export default animation(0.1, {}, { events: [[0.1, 'run']] });
