import { GameObserverManager } from '#control/GameObserverManager';
import { DataManager } from '#data/DataManager';
import { elements } from '#generated/elements';
import { Capability } from '#logic/Capability';
import { ActivityRemindManager } from '#logic/activities/ActivityRemindManager';
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import { tests } from '#logic/conditions/check';
import { connectTexts } from '#logic/text/kitTexts';
import { backlog } from '#net/backlog';
import { NetManager } from '#net/NetManager';
import { importAgain } from '#platform/importAgain';
import { clock } from '#platform/services/Clock';
import { resources } from '#platform/services/resources/ResourceManager';
import type { Stage } from '#platform/ui/Stage';
import { theme } from '#platform/ui/skin/theme';
import { launchSettings } from '#platform/Vars';
import * as registry from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { dialogTable } from '#ui/features/npc/dialogTable';
import { NpcDialogManager } from '#ui/features/npc/NpcDialogManager';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { closeOnEscape } from '#ui/framework/manager/escapeKey';
import { Later } from '#ui/framework/manager/Later';
import { NoticeManager } from '#ui/framework/NoticeManager';
import { screenEffects } from '#ui/framework/previews/screenEffects';
import { SSMouseManger } from '#ui/framework/scrolling/SSMouseManger';
import { TipsManager, tipKinds } from '#ui/framework/tips/TipsManager';
import { UIManager } from '#ui/framework/UIManager';
import { advice } from '#ui/hud/advice';
import { sidePanels } from '#ui/hud/right/sidePanels';
import { endMainScreen, showMainScreen } from '#ui/hud/screen/showMainScreen';
import { ItemEffects } from '#ui/hud/flights/ItemEffects';
import { NoticeUseItemView } from '#ui/hud/offers/NoticeUseItemView';
import { NoticeWearEquipView } from '#ui/hud/offers/NoticeWearEquipView';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { windowTable } from '#ui/windowTable';
import { watchRelease } from './newRelease';
import { PlatformManager } from './PlatformManager';
import { hideLoading } from './states/loadingWindow';
import { MapState } from './states/MapState';
import { VornGame } from './VornGame';
import { wayBack } from './WayBack';

/** Puts the rooms of the game together: from here on they find each other in the registry. */
export function installGame(stage: Stage): void {
  theme.defineElements(elements);
  connectTexts();
  const game = VornGame.Instance;
  registry.install({
    uim: new UIManager(game.baseLayer, windowTable, new Later(takeFeatures)),
    mum: new SSMouseManger(),
    ncm: new NoticeManager(),
    AlertDialog,
    TipsManager,
    ChatAnnounce,
    NpcDialogManager,
    PlatformManager,
    effects: screenEffects,
    ItemEffects,
    NoticeUseItemView,
    NoticeWearEquipView,
    ActivityTimeUtil,
    ActivityRemindManager,
  });
  MapState.showMainScreen = () => {
    showMainScreen();
    // First the line is for how the hero and those around him look.
    clock.after(FEATURES_AFTER, () => registry.uim.later?.start());
  };
  MapState.endMainScreen = endMainScreen;
  closeOnEscape();
  DataManager.Instance.prepare();
  backlog.begin();
  GameObserverManager.Instance.init();
  wayBack.listen();
  watchRelease();
  game.open(stage);
  GameSceneManager.Instance.init(game);
  GameSceneManager.Instance.appeared = hideLoading;
  if (launchSettings().debug) offerToConsole(stage);
}

const FEATURES_AFTER = 1000;
const fetchFeatures = importAgain(() => import('#ui/features'));

async function takeFeatures(): Promise<void> {
  const { features } = await fetchFeatures();
  theme.defineElements(features.elements);
  Object.assign(sidePanels, features.panels);
  Object.assign(dialogTable, features.dialogs);
  Object.assign(tipKinds, features.tips);
  Object.assign(tests, features.conditions);
  Object.assign(advice, features.advice);
  registry.uim.add(features.windows);
  const { GuideManager, MobileGuideManager, ArrowsFactory } = features.guides;
  registry.install({
    guim: Capability.mobileUI ? new MobileGuideManager() : new GuideManager(),
    ArrowsFactory,
  });
  DataManager.Instance.add(features.data);
  GameObserverManager.Instance.add(features.controls);
  const { angler } = registry.gd;
  const catchUp = () => NetManager.Instance.quietly(() => backlog.end());
  if (angler) angler.together(catchUp);
  else catchUp();
}

/** What the console and browser tests may look at: always the objects of this moment. */
function offerToConsole(stage: Stage): void {
  const game = { stage, resources, where: (view: Parameters<Stage['where']>[0]) => stage.where(view) };
  const now = {
    gd: () => registry.gd,
    cm: () => registry.cm,
    uim: () => registry.uim,
    emIns: () => registry.emIns,
  };
  for (const [name, get] of Object.entries(now)) Object.defineProperty(game, name, { get });
  Object.assign(globalThis, { game });
}
