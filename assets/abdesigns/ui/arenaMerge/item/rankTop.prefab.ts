import { topPlaces } from './places';

export default topPlaces();
