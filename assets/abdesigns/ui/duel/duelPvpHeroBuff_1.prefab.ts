import { buffBubble } from './buffBubble';

export default buffBubble(1);
