import type { SoundsSource } from '../../../sources';

export default {
  city: 'city',
  campaign: 'campaign',
  fair: 'fair',
  hall: 'hall',
  arena: 'arena',
  depths: 'depths',
  sea: 'sea',
  BGM_004: 'battle',
  BGM_005: 'siege',
  bgm_win: 'victory',
  bgm_lose: 'defeat',
} satisfies SoundsSource;
