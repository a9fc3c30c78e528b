import productItem from './mLineProductItem1.prefab';

/** The same piece as on other screens. */
export default productItem;
