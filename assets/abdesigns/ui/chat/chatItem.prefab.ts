import { states } from '../../../kit';
import { node } from '../../../prefab';
import { chatLine, dateHeader, WIDTH } from './chatRows';

/* A chat message: others' messages on the left, the player's own on the right. */

const [lineOther, lineOwn] = [chatLine(false), chatLine(true)];
const body = node({ name: 'body', size: [WIDTH, 0] }, [lineOther, lineOwn]);
const date = dateHeader();
const row = node({ size: [WIDTH, 100] }, [body, date]);
const stateView = row.with(
  'StateView',
  states({ of: lineOther, shown: [true, false] }, { of: lineOwn, shown: [false, true] }),
);

export default row.with('Chat/UIChatItem', { stateView, lineOther, lineOwn, body, date });
