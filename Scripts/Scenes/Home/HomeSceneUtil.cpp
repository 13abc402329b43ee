/*
 * Keeps what one visit of home knows in a single static record and answers questions about it.
 * Initialize replaces the record as a whole, and the predicates then weigh it together with the
 * player's data, the tutorial and the calendar to tell which steps, banners and voices are due.
 * The record also holds the canvases above the screen, whose sorting orders follow from their
 * place in a list. Initialize has to run first in a visit, since until then the answers still come
 * from the visit before.
 */
#include "Scripts/Scenes/Home/HomeSceneUtil.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Home/Banners/CampaignBannerArguments.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Morvek {

namespace {

using Step = Tutorial::Step;

// Initialize assigns a whole new Visit, so whatever it doesn't name falls back to the defaults
// here: an empty canvas list, and canvases enabled.
struct Visit {
    Maybe<HomeStartUpApi> startUp;
    HomeIndexApi index;
    Shared<HomeSceneArguments> arguments;
    bool isEnabledRegisteredCanvas = true;
    // From bottom to top. An entry can turn null while it is listed, so each walk over the list
    // drops or skips those.
    std::vector<Ref<Canvas>> canvasList;
};

Static<Visit> s_visit;

// Steps that are played in another scene. Those that begin at home are in HasMainTutorial, and no
// step is in both.
constexpr std::pair<Step, MorvekScene> TUTORIAL_SCENES[] {
    {Step::ForgeEnd, MorvekScene::Forge},    {Step::Party, MorvekScene::Party},
    {Step::Equip, MorvekScene::Party},       {Step::Omamori, MorvekScene::Party},
    {Step::Battle, MorvekScene::QuestTop},   {Step::RepairEnd, MorvekScene::Repair},
    {Step::RepairFast, MorvekScene::Repair}, {Step::EquipForge, MorvekScene::Produce},
};

const HomeIndexApi& summary() { return s_visit->index; }

void lower(Canvas& ioCanvas)
{
    ioCanvas.SetSortingOrder(0);
    ioCanvas.SetSortingItself(false);
}

// Gives out the orders anew from the list. The counter goes up before it is used, so three
// canvases get 12, 13 and 14, and the initial 11 itself stays unused.
void numberCanvases()
{
    // Nulls go first, as the loop below dereferences each entry, and a dropped one must leave no
    // gap.
    std::erase(s_visit->canvasList, nullptr);
    int order = HomeSceneUtil::CANVAS_SORTING_ORDER_INITIAL_NUM;
    for (const Ref<Canvas>& canvas : s_visit->canvasList)
        canvas->SetSortingOrder(++order);
}

bool secretaryHasVoice(int inCategory)
{
    // Only voice number 1 of the category is looked up, the same number that
    // GetSecretaryUserAnniversaryVoice puts into its path.
    return SwordData::CheckVoiceExistInMaster(PlayerData::Current().secretary, inCategory, 1);
}

// The window that shows it must not come after the player has gone elsewhere.
Task<Ref<Sprite>> fetchPicture(std::string inPath, CancellationToken inToken)
{
    // Both locals last until the picture is there or the wait ends by an exception, so touches are
    // free again before the caller opens its popup.
    const InputLock lock;
    const RequestSpinner spinner;
    co_return co_await CacheManager::Instance()->GetSprite(inPath, inToken);
}

// 0 for none. Guides wait until the main tutorial has nothing more to press.
int dueGuideNo() { return Tutorial::IsCompletedTo(Step::Omamori) && summary().guide ? summary().guide->guide_no : 0; }

}

void HomeSceneUtil::Initialize(Maybe<Morvek::HomeStartUpApi> inStartUp, Morvek::HomeIndexApi inIndex,
                               Shared<HomeSceneArguments> inArguments)
{
    // Must come before the assignment, which empties the canvas list: canvases of the last visit
    // could no longer be found there and would keep their raised orders.
    ResetCanvasOrder();
    *s_visit = {.startUp = std::move(inStartUp), .index = std::move(inIndex), .arguments = std::move(inArguments)};
}

const Maybe<HomeStartUpApi>& HomeSceneUtil::HomeStartUpApi() { return s_visit->startUp; }
const HomeIndexApi& HomeSceneUtil::HomeIndexApi() { return s_visit->index; }
const Shared<HomeSceneArguments>& HomeSceneUtil::Arguments() { return s_visit->arguments; }

bool HomeSceneUtil::NeedStartUp()
{
    using enum MorvekScene;
    // Judged by the scene before this one alone, so the answer stays the same however long the
    // player remains at home.
    return Contains(std::array {Boot, Loading, Register, Walk, Portrait},
                    MorvekSceneManager::Instance()->PreviousMorvekScene);
}

MorvekScene HomeSceneUtil::FindMainTutorialOfOtherScene()
{
    // The table is searched from the top, and the first step that is due decides, so the order of
    // its rows matters if several are due at once.
    for (const auto& [step, scene] : TUTORIAL_SCENES) {
        if (Tutorial::NeedExecute(step))
            return scene;
    }
    return MorvekScene::None;
}

bool HomeSceneUtil::IsFree()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    return !scenes->GetIsWallMaskLocked() && !scenes->IsLoadingSceneActive && !scenes->IsAnyActivePreFadeContents()
        && !PopupManager::Instance()->ExistsOpenedPopup();
}

Task<bool> HomeSceneUtil::Attempt(Task<> inTask)
{
    try {
        co_await inTask;
        co_return true;
    } catch (const Cancelled&) {
        // Caught ahead of the general handler, which would otherwise report a cancellation as a
        // failure and let the caller go on.
        throw;
    } catch (...) {
        // Without the error popup, whose only way out is the title, and from there to the same failure.
        const std::string message =
            Format("Home goes on after a failure: {}", DescribeFailure(std::current_exception()));
        Log::Error(message);
        ExceptionSender::Throw(ClientException(message), false);
    }
    co_return false;
}

void HomeSceneUtil::RegisterCanvasOrder(Canvas& ioCanvas)
{
    // Taking the canvas out first means that registering it again moves it to the top instead of
    // listing it twice. With A at 12 and B at 13, registering A again gives B 12 and A 13.
    std::erase(s_visit->canvasList, &ioCanvas);
    s_visit->canvasList.emplace_back(&ioCanvas);
    ioCanvas.SetSortingItself(true);
    // A canvas that comes while the others are disabled starts disabled too, and is enabled with
    // them later.
    ioCanvas.SetEnabled(s_visit->isEnabledRegisteredCanvas);
    numberCanvases();
}

void HomeSceneUtil::UnregisterCanvasOrder(Canvas& ioCanvas)
{
    // A canvas that isn't listed keeps its sorting as it is, so a second call does nothing.
    if (std::erase(s_visit->canvasList, &ioCanvas) == 0)
        return;
    // It has left the list, so the numbering below no longer reaches it and it has to be lowered
    // here. Those above it move down: without the canvas at 13, the one at 14 becomes 13.
    lower(ioCanvas);
    numberCanvases();
}

void HomeSceneUtil::ResetCanvasOrder()
{
    // The list is emptied before the loop runs. The canvases lose their order only; whether they
    // are enabled doesn't change.
    for (const Ref<Canvas>& canvas : std::exchange(s_visit->canvasList, {})) {
        if (canvas)
            lower(*canvas);
    }
}

void HomeSceneUtil::SetEnabledRegisteredCanvas(bool inIsEnabled)
{
    // Remembered as well as applied, because RegisterCanvasOrder gives this state to canvases that
    // come later.
    s_visit->isEnabledRegisteredCanvas = inIsEnabled;
    for (const Ref<Canvas>& canvas : s_visit->canvasList) {
        if (canvas)
            canvas->SetEnabled(inIsEnabled);
    }
}

bool HomeSceneUtil::SecretaryIsMoreThanMediumDamaged()
{
    const PlayerData& player = PlayerData::Current();
    // Strictly more, so a secretary with just a minor injury doesn't count.
    return SwordData::GetInjury(player.secretary_hp, player.secretary_hp_max) > SwordData::MINOR_INJURY;
}

bool HomeSceneUtil::HasAnniversaryVoice()
{
    return PlayerData::Current().AnniversaryEffectData && CanPlayServiceAnniversaryVoice();
}

bool HomeSceneUtil::CanPlayServiceAnniversaryVoice()
{
    // Asks only whether the secretary has the voice. Whether the anniversary is being celebrated
    // is added by HasAnniversaryVoice.
    return secretaryHasVoice(CalcElapsedDay::ServiceAnniversaryVoiceID());
}

bool HomeSceneUtil::ExistUserAnniversaryVoice() { return secretaryHasVoice(CalcElapsedDay::UserAnniversaryVoiceID()); }

bool HomeSceneUtil::CanPlayUserAnniversaryVoice()
{
    return CalcElapsedDay::IsUserAnniversaryPeriodAfterDay() && ExistUserAnniversaryVoice();
}

std::string HomeSceneUtil::GetSecretaryUserAnniversaryVoice()
{
    // The path is built without a look at the master data, so callers ask
    // ExistUserAnniversaryVoice or CanPlayUserAnniversaryVoice first.
    return VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::ANNIVERSARY, CalcElapsedDay::UserAnniversaryVoiceID(),
                                                1);
}

bool HomeSceneUtil::HasServiceAnnounceMiniBanner()
{
    return !MorvekLocalizeUtils::IsJapaneseLanguage() && summary().service_announce;
}

bool HomeSceneUtil::IsDisplayServiceAnnounceMiniBannerTab()
{
    // The first test also guards the access behind it, as service_announce may be empty.
    return HasServiceAnnounceMiniBanner() && summary().service_announce->login_display;
}

// The entry is taken by value, so the coroutine has its own copy across both waits even if a new
// visit replaces the record meanwhile.
Task<> HomeSceneUtil::CreateEventReserveBanner(Morvek::HomeIndexApi::REventReserve inEntry,
                                               bool inIsLaunchFromMiniBanner, CancellationToken inToken)
{
    const Ref<Sprite> image = co_await fetchPicture(inEntry.image_url, inToken);
    co_await HomeLinks::OpenUntilClosed(PopupInfoConstants::Scene::Home::RESERVE_BANNER,
                                        Make<ReserveBannerPopupArguments>(inEntry, image, inIsLaunchFromMiniBanner),
                                        inToken);
}

Task<> HomeSceneUtil::CreateEventSerialCodeBanner(Morvek::HomeIndexApi::REventSerialCode inEntry,
                                                  CancellationToken inToken)
{
    const Ref<Sprite> image = co_await fetchPicture(inEntry.image_url, inToken);
    co_await HomeLinks::OpenUntilClosed(PopupInfoConstants::Scene::Home::SERIAL_CODE_BANNER,
                                        Make<SerialCodeBannerPopupArguments>(inEntry, image), inToken);
}

bool HomeSceneUtil::HasMainTutorial()
{
    return std::ranges::any_of(std::array {Step::ForgeStart, Step::RepairStart, Step::Summary}, Tutorial::NeedExecute);
}

bool HomeSceneUtil::HasEventSpecialCleared() { return summary().event && summary().event->special_clear_flag; }
bool HomeSceneUtil::HasRecollectionPopup() { return !ConfManager::openSceneIds().empty(); }
bool HomeSceneUtil::HasEventRewardSword() { return summary().event && summary().event->reward; }

bool HomeSceneUtil::HasParallelPastMission()
{
    // Shares its flag with HasParallelPastMissionResume: is_play_scene picks one of the two, and
    // without parallel_past both are false.
    return summary().parallel_past && !summary().parallel_past->is_play_scene;
}

bool HomeSceneUtil::HasWelcomeBack() { return PlayerData::Current().IsWelcomeBack; }

bool HomeSceneUtil::IsPlayableUserAnniversary()
{
    // The start-up answer is tested first because the last condition reads it. A visit that didn't
    // ask for it never plays the anniversary, nor does a player whose years are still 0.
    return s_visit->startUp && CalcElapsedDay::UserAnniversaryYears() > 0 && CalcElapsedDay::RemainingDays() == 0
        && NeedStartUp() && s_visit->startUp->is_first_trans;
}

bool HomeSceneUtil::HasLinkageCampaign() { return summary().cooperation_cp_flg; }

bool HomeSceneUtil::HasCampaignWithOtherCompanies()
{
    return !summary().event_reserve.empty() || !summary().event_serialcode.empty();
}

bool HomeSceneUtil::HasNewsBanner()
{
    // News gives way when the player can return to an event, even if there is something to show.
    return PlayerData::Current().HasHomeModalContents() && !PlayerData::Current().CanWeReturnToEvent;
}

bool HomeSceneUtil::HasParallelPastMissionResume()
{
    return summary().parallel_past && summary().parallel_past->is_play_scene;
}

// One guide at most is due, and its number decides between this and HasParallelPastGuideTutorial,
// so the two are never true together.
bool HomeSceneUtil::HasLoginGuideTutorial() { return dueGuideNo() != 0 && !HasParallelPastGuideTutorial(); }
bool HomeSceneUtil::HasUserLevelUpPopup()
{
    // The mark is a saved key and not part of the visit's record, so it outlasts a visit until the
    // key is removed.
    return SaveUtill::HasKey(PlayerPrefsKeyData::HOME_USER_LEVEL_UP_POPUP_TEXT);
}
bool HomeSceneUtil::HasLoginInfoFox() { return summary().event && !summary().event->info.empty(); }
bool HomeSceneUtil::HasEventOpening() { return summary().event && !summary().event->scene.empty(); }
bool HomeSceneUtil::HasParallelPastGuideTutorial() { return dueGuideNo() == GuideNo::PARALLEL_PAST; }

const HomeIndexApi::REvent::RInfo* HomeSceneUtil::GetRaidFoxInfo()
{
    // Points into the visit's record, so it must not be kept beyond the next Initialize. Null when
    // there is no raid or the raid has no info.
    return summary().raid && summary().raid->info ? &*summary().raid->info : nullptr;
}

bool HomeSceneUtil::HasStory() { return !summary().story.empty(); }

}
