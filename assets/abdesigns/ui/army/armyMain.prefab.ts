import { page } from '../../../kit';
import { node } from '../../../prefab';

/* The guild's page of the main menu: the guild's house, or the guilds to join. */

const tabNode = node({ name: 'content', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });

export default page({ bare: true }, [tabNode]).with('ArmyMainView', { tabNode });
