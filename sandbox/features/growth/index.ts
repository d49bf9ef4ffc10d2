/** What makes heroes grow: looks, mounts, companions, arts, relics. */
import './looks';
import './mount';
import './pet';
import './digging';
import './formations';
import './arts';
import './pendant';
import './honours';
import './rebirth';
import './fate';
import './spiritRoots';
