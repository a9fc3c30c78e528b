import { schemaText } from '../../../src/net/schema/schemaText';

/** The messages between game and server. */
export default schemaText();
