import { brawlTracks } from '../parts/brawl';
import { wordClip } from '../parts/wordClip';

/** Of a quick fight: first the cloud of its clash, then the word. */
export default wordClip(1.7, {
  begin: 0.6,
  nodes: brawlTracks('field'),
  events: [[0.06, 'playAgain']],
});
