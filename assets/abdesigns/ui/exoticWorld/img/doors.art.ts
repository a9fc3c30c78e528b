import { sheet } from '../../../../art';
import { gatePicture } from '../../../../kit/scenery';

/** The gates of the world behind the crystal gate. */
export default sheet({
  door_altar: gatePicture('star-altar', 'mint', ['#E0D0FF', '#5A3AA8']),
  door_pets: gatePicture('paw-print', 'rose', ['#FFE0F0', '#A83A7A']),
  door_college: gatePicture('hammer-drop', 'copper', ['#FFF0C0', '#A8702C']),
  door_closed: gatePicture('padlock', 'steel', ['#B0A8C8', '#3A2A5A']),
});
