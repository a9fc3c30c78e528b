import type { SoundsSource } from '../../../sources';

export default {
  city: 'city',
  campaign: 'campaign',
  BGM_004: 'battle',
  BGM_005: 'battle',
  bgm_win: 'victory',
  bgm_lose: 'defeat',
} satisfies SoundsSource;
