// Every feature registers its handlers and its part of the player as it loads.
import './session';
import './commands';
import './sync';
import './looks';
import './bag';
import './heroes';
import './teams';
import './equipment';
import './battleSettings';
import './role';
import './boardAds';
import './others';
import './campaign';
import './tasks';
import './signIn';
import './sevenDayTasks';
import './chick';
