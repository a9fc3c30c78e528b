import { ASSET } from '../../src/base/ASSET';
import type { Content } from '../content';
import { EGG } from '../eggs';
import { diamonds, TICKET } from './items';

const EGG_TEXTS = 7109000;

export default {
  EggRecruit: Object.values(EGG).map((id) => ({ id, cost: [ASSET.egg, id, 1], des: EGG_TEXTS + id })),
  EggScore: [
    { Id: 1, score: 20, reward: [ASSET.zhs, TICKET.normal, 1] },
    { Id: 2, score: 40, reward: diamonds(50) },
    { Id: 3, score: 60, reward: [ASSET.zhs, TICKET.legend, 1] },
    { Id: 4, score: 80, reward: [ASSET.zhs, TICKET.normal, 3] },
    { Id: 5, score: 100, reward: [ASSET.zhs, TICKET.legend, 2] },
  ],
} satisfies Content;
