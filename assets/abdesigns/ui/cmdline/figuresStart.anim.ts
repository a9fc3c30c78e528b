import { animation } from '../../../animation';

/** Starts the `OpenAniTweens` on the same node. */
export default animation(0.1, {}, { events: [[0.1, 'run']] });
