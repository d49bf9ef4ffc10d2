/** People and what they do together: talk, teams, friends, guilds. */
import './chat';
import './players';
import './friends';
import './teams';
import './guild';
import './guildOffice';
import './guildRelations';
import './altar';
import './redPackets';
import './calls';
