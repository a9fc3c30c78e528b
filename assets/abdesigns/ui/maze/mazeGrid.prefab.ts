import { stone } from '../../../kit';

/* A tile of the maze. Its states: plain, with its event, hidden by mist. */

const tile = stone();
export default tile.with('MazeGridItem', {
  self: tile,
  touch: tile.child('touch').get('Button'),
  gridBg: tile.child('bg').get('Sprite'),
  gridEvent: tile.child('event').get('Sprite'),
  nameLb: tile.child('name').get('Label'),
  bossPos: tile.child('event'),
  light: tile.child('light'),
});
