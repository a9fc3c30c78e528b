import { schemaText } from '../../../src/net/schema/schemaText';

/** The schema of the messages between game and server. */
export default schemaText();
