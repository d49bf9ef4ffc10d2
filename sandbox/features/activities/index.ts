/** Activities with a time of their own. */
import './goals';
import './states';
