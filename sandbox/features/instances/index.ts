/** Copies of maps with a beginning and an end, and maps that many visit for a while. */
import './entries';
