import type { SoundsSource } from '../../../sources';

export default {
  chimes: 'chimes',
  waves: 'waves',
  fire: 'fire',
  wind: 'wind',
  crowd: 'crowd',
} satisfies SoundsSource;
