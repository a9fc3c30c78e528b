import { tab } from '../../../kit';

const face = tab('', { width: 160 });

/** Chooses one of the shops of a page. */
export default face.with('ShopDetailBtn', { nameLb: face.child('Label').get('Label') });
