/** Components that only prefabs name: they register as they load. */
import './agree/AgreeListener';
import './notice/UINotifitionBtn';
import './widgets/MainClickScale';
import './widgets/MainListItem';
