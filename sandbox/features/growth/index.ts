/** What makes heroes grow: looks, mounts, companions, arts, relics. */
import './looks';
import './mount';
import './pet';
import './digging';
