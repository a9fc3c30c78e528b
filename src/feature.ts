/**
 * The game itself, loaded after the login. Its classes register as their modules load: a feature adds one line here for
 * each screen, system or component that others only know by id or name.
 */
import './framework/hub/Persist';
