// Every feature registers its handlers and its part of the player as it loads.
import './session';
