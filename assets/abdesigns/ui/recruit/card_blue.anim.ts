import { light } from './card/turns';

export default light({ at: 0.48, tint: '#7FD4FF', stays: 70, far: 120 });
