/** Copies of maps with a beginning and an end, and maps that many visit for a while. */
import './entries';
import './towers';
import './passes';
import './beasts';
import './samsara';
import './library';
import './trials';
import './rooms';
import './fields';
import './heavens';
import './hell';
import './wild/index';
import './ownership';
import './sides';
import './spots';
