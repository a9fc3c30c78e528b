import { light } from './card/turns';

export default light({ at: 1.14, tint: '#FFD45A', stays: 240, rays: true, builds: true, far: 260 });
