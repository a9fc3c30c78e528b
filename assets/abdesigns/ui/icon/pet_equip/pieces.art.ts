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
  431: iconPicture('bamboo', 'leaf'),
  432: iconPicture('shoulder-scales', 'leather'),
  433: iconPicture('skimmer-hat', 'parchment'),
  434: iconPicture('dumpling-bao', 'paper'),
  441: iconPicture('pestle-mortar', 'silver'),
  442: iconPicture('moon', 'gold'),
  443: iconPicture('bunny-slippers', 'rose'),
  444: iconPicture('cookie', 'copper'),
  451: iconPicture('bird-claw', 'silver'),
  452: iconPicture('steampunk-goggles', 'copper'),
  453: iconPicture('snowflake-1', 'sky'),
  454: iconPicture('two-feathers', 'paper'),
  461: iconPicture('fishbone', 'paper'),
  462: iconPicture('domino-mask', 'violet'),
  463: iconPicture('heavy-collar', 'gold'),
  464: iconPicture('paw', 'rose'),
});
