// Every feature registers its handlers and its part of the player as it loads.
import './session';
import './sync';
import './looks';
import './battleSettings';
import './role';
import './boardAds';
import './others';
