import { brawlTracks } from '../parts/brawl';
import { wordClip } from '../parts/wordClip';

/** The banner of a quick fight: first the dust cloud of the fight, then the word. */
export default wordClip(1.7, {
  begin: 0.6,
  nodes: brawlTracks('field'),
  events: [[0.06, 'playAgain']],
});
