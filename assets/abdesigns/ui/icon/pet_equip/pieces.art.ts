import { sheet } from '../../../../art';
import { iconPicture } from '../../../../kit/draw';

/** Pets' equipment by id, which consists of the pet's number and the slot. */
export default sheet({
  411: iconPicture('ringing-bell', 'ember'),
  412: iconPicture('cape', 'coral'),
  413: iconPicture('necklace-display', 'gold'),
  414: iconPicture('bracers', 'copper'),
  421: iconPicture('crown', 'gold'),
  422: iconPicture('spiked-shoulder-armor', 'leather'),
  423: iconPicture('bell-shield', 'sky'),
  424: iconPicture('claws', 'shell'),
});
