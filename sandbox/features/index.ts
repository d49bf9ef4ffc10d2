/** The features that the server answers. The order is that in which a player who enters hears of them. */
import './account';
import './role';
import './settings';
import './bag';
import './storage';
import './equipment';
import './skills';
import './tasks';
import './walking';
import './fighting';
import './ground';
import './travel';
import './chat';
