import productItem from './mLineProductItem1.prefab';

/** As on other screens. */
export default productItem;
