import { light } from './card/turns';

export default light({ at: 0.74, tint: '#D98CFF', stays: 210, rays: true, builds: true, far: 200 });
