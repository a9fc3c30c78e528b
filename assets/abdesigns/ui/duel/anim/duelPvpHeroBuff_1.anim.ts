import { buffBubbleClip } from '../buffBubbleClip';

export default buffBubbleClip(1);
