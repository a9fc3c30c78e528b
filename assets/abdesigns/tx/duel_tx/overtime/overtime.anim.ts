import { wordClip } from '../parts/wordClip';

export default wordClip(0.9);
