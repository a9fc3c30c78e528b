import { animationsOf } from '../../../kit/characters';

export default animationsOf('fists');
