/** Loads the components that only prefabs refer to: each registers itself. */
import './agree/AgreeListener';
import './notice/UINotifitionBtn';
import './widgets/MainClickScale';
import './widgets/MainListItem';
