import { organs } from '../../../kit/characters/organs';

export default organs;
