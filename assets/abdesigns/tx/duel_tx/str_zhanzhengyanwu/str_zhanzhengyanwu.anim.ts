import { wordClip } from '../parts/wordClip';

export default wordClip(1.2);
