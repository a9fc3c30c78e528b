/*
 * Adds up the attributes of all given ids in one new property array; a repeated id counts again.
 */
import { addPropary, createPropary, getAttrPropary } from './PropUtils';

/** Attributes of the beast island. */
export class BeastIslandUtil {
  static getAoeAttr(attributeIds: number[]): number[] {
    const sum = createPropary();
    for (const id of attributeIds) addPropary(getAttrPropary(id), sum);
    return sum;
  }
}
