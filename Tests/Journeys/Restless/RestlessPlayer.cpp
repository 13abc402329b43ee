#include "Tests/Journeys/Restless/RestlessPlayer.h"

#include "Engine/Assets/Media.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Support/FaultsOnScreen.h"

#include <iostream>

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using Fault = EmbeddedServer::Fault;
using Kind = InputEvent::Kind;

constexpr double LONGEST_WAIT = 120; // for anything to touch, in seconds of the game
constexpr int LONGEST_STAY = 1500;   // in one scene, in steps
constexpr int LONGEST_STAY_AWAY = 12;
constexpr int STEPS_BETWEEN_DEPARTURES = 3; // of one in a hurry
constexpr int STEPS_BETWEEN_HITCHES = 12, STEPS_BETWEEN_FAILED_DOWNLOADS = 50, STEPS_BETWEEN_BREAKDOWNS = 300,
              STEPS_BETWEEN_PAUSES = 40;
constexpr float MINUTES_OF_A_DAY = 24 * 60; // the longest pause
constexpr size_t DEEDS_TOLD = 25;

// While the game tries again, he goes on touching.
constexpr BadNetwork::Trouble HITCHES[] {
    {"fail twice", Fault::Failed, Fault::Refused, 2, false},
    {"lose two replies", Fault::ReplyLost, Fault::Refused, 2, false},
};
constexpr BadNetwork::Trouble BREAKDOWNS[] {
    {"are refused", Fault::Refused, Fault::Failed, 1, true},
    {"keep failing", Fault::Failed, Fault::Refused, 100, true},
    {"lose every reply", Fault::ReplyLost, Fault::Failed, 100, true},
};
// Bundles are fetched once, and most of them early in a walk: these are planned often, and seldom meet any.
constexpr BadNetwork::Trouble FAILED_DOWNLOADS[] {
    {"bring no bundle", Fault::None, Fault::Failed, 1, true},
    {"bring damaged bundles", Fault::None, Fault::Refused, 100, true},
};

constexpr const char* TYPED[] {"Aoi", "<b>1000000</b>", "月\"{0}", " ", "a name far longer than any field will take"};

// Where one in a hurry goes, as through the menu.
constexpr MorvekScene PLACES[] {
    MorvekScene::Artifact, MorvekScene::Collection,   MorvekScene::Conquest,  MorvekScene::Duty,
    MorvekScene::Enhance,  MorvekScene::Forge,        MorvekScene::Furniture, MorvekScene::Home,
    MorvekScene::Memory,   MorvekScene::Organization, MorvekScene::Party,     MorvekScene::Portrait,
    MorvekScene::Practice, MorvekScene::QuestTop,     MorvekScene::Repair,    MorvekScene::Shop,
    MorvekScene::Trade,    MorvekScene::Walk,
};

// These give koban or items without telling the new count, which the screens that show it ask for. After them the game
// may know of less than there is, never of more.
constexpr std::string_view PATHS_WITH_UNTOLD_GAINS[] {"/mission/reward", "/mission/rewards", "/receive/get"};

MorvekSceneManager* scenes() { return MorvekSceneManager::Instance().Get(); }
bool showsError() { return scenes() && scenes()->ErrorPopup().IsActive(); }

bool isInBattle()
{
    const Ref<RunningBattle> battle = RunningBattle::Instance();
    return battle && battle->IsBattle;
}

bool isWaiting() { return scenes()->IsLoadingSceneActive || scenes()->IsLoadingIconActive(); }

}

// Pages keep their own time, and would make each walk another one.
RestlessPlayer::RestlessPlayer()
{
    Media::LeaveOut({.pictures = Media::WhatIsLeftOut().pictures, .pages = true});
    Phone::Current().place = GeoPoint {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE};
}

void RestlessPlayer::wander(const std::string& inPlayer, QuickStart::Options inOptions, int inSteps)
{
    m_options = std::move(inOptions);
    m_random.seed(unsigned(m_options.seed.value_or(1)));
    m_curiosity.emplace(m_random(), m_hasPurpose);
    begin(inPlayer, m_options);
    server().SetFaults([network = m_network, isSlow = m_isInHurry](const LocalServer::Request& request) {
        if (isSlow && request.path.ends_with(".bundle"))
            std::this_thread::sleep_for(25ms); // or else it would be there before he can leave
        return network->FaultOf(request);
    });
    const int patience = 6 * inSteps; // for a midnight that has yet to come
    while (m_diary["step"] < (m_isMidnight ? patience : inSteps) && !HasFailure()) {
        planTrouble();
        step();
        keepToScene();
    }
    if (!HasFailure())
        comeHome();
}

void RestlessPlayer::step()
{
    const std::optional<Curiosity::Choice> target = waitForTarget();
    readTraffic();
    if (isStartingOver())
        return startOver();
    if (showsError())
        return leaveErrorPopup();
    if (!target)
        return fail("the screen stays locked or dark");
    ++m_diary["step"];
    onceIn(40) ? pressBackKey() : touch(*target);
    turnFrames(onceIn(3) ? upTo(4) : m_hasPurpose && isInBattle() ? 150 : 20);
    if (!isStartingOver() && !isWaiting())
        letTimePass();
    lookAround();
}

void RestlessPlayer::letTimePass()
{
    if (onceIn(STEPS_BETWEEN_PAUSES)) {
        const auto pause = std::chrono::minutes(int(std::pow(MINUTES_OF_A_DAY, float(upTo(1001)) / 1000)));
        note(Format("({} minutes pass)", pause.count()));
        passTime(pause);
    }
    if (m_isMidnight && m_isMidnight()) {
        note("(the day ends)");
        m_isMidnight = {};
        passTime(std::chrono::seconds(LocalServer::DAY - LocalServer::SinceMidnight(server().Now()) + 5));
    }
}

// None also when the game shows an error or starts over.
std::optional<Curiosity::Choice> RestlessPlayer::waitForTarget()
{
    for (const double end = Time::Now() + LONGEST_WAIT; Time::Now() < end; stage.Frame(m_isInHurry ? 1 : 5)) {
        if (isStartingOver() || showsError())
            return {};
        // Mostly nothing answers behind wall and fade, and looking costs more than frames do.
        if (!isOpen() && Time::Frame() % 60 >= 5)
            continue;
        if (const std::optional<Curiosity::Choice> target = m_curiosity->Choose())
            return target;
    }
    return {};
}

void RestlessPlayer::touch(const Curiosity::Choice& inTarget)
{
    const Vec2 at = inTarget.pixel;
    std::string how = "tap";
    Vec2 end = at;
    post(0, Kind::Down, at);
    switch (upTo(16)) {
    case 0:
    case 1:
        how = "two taps";
        post(0, Kind::Up, at);
        post(0, Kind::Down, at);
        break;
    case 2:
        if (const std::optional<Curiosity::Choice> other = m_curiosity->ChooseByChance()) {
            how = Format("tap, and at once {}", other->name);
            post(0, Kind::Up, at);
            post(0, Kind::Down, end = other->pixel);
        }
        break;
    case 7: // as when a frame takes long
        if (const std::optional<Curiosity::Choice> other = m_curiosity->ChooseByChance()) {
            how = Format("tap, and in the same frame {}", other->name);
            Input::Post({.kind = Kind::Up, .position = at});
            Input::Post({.kind = Kind::Down, .position = end = other->pixel});
        }
        break;
    case 3:
        if (const std::optional<Curiosity::Choice> other = m_curiosity->ChooseByChance()) {
            how = Format("hold, while a second finger taps {}", other->name);
            post(1, Kind::Down, other->pixel);
            post(1, Kind::Up, other->pixel);
        }
        break;
    case 4:
        how = "hold";
        stage.Frame(50);
        break;
    case 5:
    case 6:
        how = "drag";
        const Vec2 way {float(upTo(121) - 60), float(upTo(81) - 40)};
        for (int i = 0; i < 6; ++i)
            post(0, Kind::Move, end = end + way);
        break;
    }
    note(Format("{} ({})", inTarget.name, how));
    post(0, Kind::Up, end);
    if (const GameObject* const selected = EventSystem::Selected(); selected && selected->GetComponent<InputField>())
        stage.Type(TYPED[upTo(int(std::size(TYPED)))]);
}

void RestlessPlayer::post(int inFinger, Kind inKind, Vec2 inPixel)
{
    Input::Post({.kind = inKind, .pointer = inFinger, .position = inPixel});
    turnFrames(1);
}

void RestlessPlayer::turnFrames(int inCount)
{
    if (!m_isInHurry)
        return stage.Frame(inCount);
    for (int i = 0; i < inCount; ++i)
        FrameLoop::TurnByHand(1.0 / 60); // the stage would wait for what loads
}

void RestlessPlayer::pressBackKey()
{
    note("the back key");
    PlayerJourney::pressBackKey();
}

void RestlessPlayer::planTrouble()
{
    const auto planOneOf = [this](std::span<const BadNetwork::Trouble> troubles) {
        const BadNetwork::Trouble& trouble = troubles[size_t(upTo(int(troubles.size())))];
        note(Format("(the next transfers {})", trouble.description));
        FrameLoop::WaitForWorkers(1min); // what is on its way would be hit or not as the machine has it
        m_network->Plan(trouble);
    };
    if (isStartingOver() || isWaiting() || isAt(MorvekScene::TokenError))
        return;
    if (onceIn(STEPS_BETWEEN_BREAKDOWNS))
        planOneOf(BREAKDOWNS);
    else if (onceIn(STEPS_BETWEEN_HITCHES))
        planOneOf(HITCHES);
    else if (onceIn(STEPS_BETWEEN_FAILED_DOWNLOADS))
        planOneOf(FAILED_DOWNLOADS);
}

void RestlessPlayer::leaveErrorPopup()
{
    if (!(stage.CanSee("ErrorPopup/RetryButton") ? m_isRetryExplained : m_isErrorExplained))
        return fail(Format("the error popup says: {}", stage.Read("ErrorText")));
    stage.Frame(upTo(120)); // the game goes on behind it
    m_network->Mend();
    const auto wayOut = [this] {
        return stage.CanTap("ErrorPopup/RetryButton") && !onceIn(4) ? "ErrorPopup/RetryButton"
            : stage.CanTap("ErrorPopup/ReturnButton")               ? "ErrorPopup/ReturnButton"
                                                                    : nullptr;
    };
    const char* button = nullptr;
    if (!stage.Until([&] { return !showsError() || (button = wayOut()); }, LONGEST_WAIT))
        return fail("the error popup has no way out");
    if (!button)
        return; // it was a notice
    note(button);
    m_isErrorExplained |= button != std::string_view("ErrorPopup/RetryButton"); // the game reports what it gives up
    stage.Tap(button);
    stage.Frame(2);
}

void RestlessPlayer::startOver()
{
    note("(the game starts over)");
    ++m_diary["start"];
    m_network->Mend();
    startAgain();
    readTraffic(); // the reports that it had kept
    m_isErrorExplained = m_isRetryExplained = false;
}

// As through the menu: sorties, battles, stories and popups are played to their end, and whom the server has forgotten
// must go over the title.
bool RestlessPlayer::canLeave()
{
    if (isStartingOver() || showsError() || !isOpen() || isWaiting() || isAt(MorvekScene::QuestMap)
        || isAt(MorvekScene::TokenError))
        return false;
    if (isAt(MorvekScene::Linkage) || (isAt(MorvekScene::Produce) && MorvekHistoryManager::HasAction()))
        return false; // one has no menu, and the other's effects cover it
    return !isInBattle() && !scenes()->IsAnyActivePreFadeContents();
}

void RestlessPlayer::keepToScene()
{
    if (m_isInHurry) {
        if (onceIn(STEPS_BETWEEN_DEPARTURES) && canLeave())
            leaveFor(m_options.at && onceIn(3) ? *m_options.at : PLACES[upTo(int(std::size(PLACES)))]);
        return;
    }
    const bool isAway = m_options.at && m_scene != SceneData::SceneNameOf(*m_options.at);
    m_stepsAway = isAway ? m_stepsAway + 1 : 0;
    if (m_stepsAway > LONGEST_STAY_AWAY && canLeave())
        leaveFor(*m_options.at);
}

void RestlessPlayer::leaveFor(MorvekScene inScene)
{
    note(Format("(off to {})", EnumName(inScene)));
    QuickStart::GoTo(inScene, inScene == m_options.at ? m_options.arguments : nullptr);
}

// A walk ends with his belongings compared, which waits until he has closed whatever home opens by itself.
void RestlessPlayer::comeHome()
{
    m_network->Mend();
    for (const int checks = m_diary["check"]; !HasFailure() && m_diary["check"] == checks;) {
        if (!canLeave()) {
            step();
            continue;
        }
        goTo(MorvekScene::Home);
        stage.Frame(60);
        lookAround();
    }
}

void RestlessPlayer::lookAround()
{
    readTraffic();
    if (isOpen()) {
        for (const std::string& fault : FaultsOnScreen())
            fail(fault);
    }
    if (std::exchange(m_scene, Scenes::CurrentName()) != Scenes::CurrentName())
        m_stepsInScene = 0;
    if (++m_stepsInScene > LONGEST_STAY)
        fail("he doesn't get out of this scene");
    ++m_diary["scene " + m_scene];
    if (isStartingOver() || showsError())
        return;
    const std::vector<AbstractPopup*> popups =
        scenes()->GetGameObject().Root().GetComponentsInChildren<AbstractPopup>();
    for (const AbstractPopup* popup : popups)
        ++m_diary[Format("popup {}", popup->GetType().name)];
    if (m_scene == SceneData::SCENE_HOME && isOpen() && !isWaiting() && !scenes()->IsAnyActivePreFadeContents())
        checkBelongings();
}

void RestlessPlayer::readTraffic()
{
    if (!m_isInHurry)
        FrameLoop::WaitForWorkers(1min);
    Log::DeliverLines();
    for (const std::string& report : stage.TakeReports())
        fail(Format("the log says: {}", report));
    const BadNetwork::Traffic traffic = m_network->TakeTraffic();
    m_isErrorExplained |= traffic.hasFatalFault;
    m_isRetryExplained |= traffic.hasFault;
    if (!traffic.reports.empty() && !m_isErrorExplained)
        fail(Format("the game reports: {}", traffic.reports.front()));
    for (const std::string& path : traffic.requests) {
        note(Format("    {}", path));
        m_curiosity->NoteRequest(++m_diary["request " + path]);
        m_hasUncheckedRequests = true;
        m_hasUntoldGains |= Contains(PATHS_WITH_UNTOLD_GAINS, path);
    }
}

void RestlessPlayer::checkBelongings()
{
    if (!std::exchange(m_hasUncheckedRequests, false))
        return;
    ++m_diary["check"];
    const bool mayBeBehind = std::exchange(m_hasUntoldGains, false);
    for (const std::string& difference : differencesFromServer(mayBeBehind))
        fail(difference);
    if (!mayBeBehind)
        return;
    m_network->Mend();
    // As the list of items does: from now on all must agree again, unless the server has forgotten him.
    const Task<> told = Untyped(UserApiRepository::Item({}));
    const auto isForgotten = [] { return isStartingOver() || isAt(MorvekScene::TokenError) || showsError(); };
    if (!stage.Until([&] { return told.IsDone() || isForgotten(); }, LONGEST_WAIT))
        fail("nobody tells him what he has");
    m_hasUntoldGains = isForgotten();
}

void RestlessPlayer::note(std::string inDeed)
{
    m_lastDeeds.push_back(Format("{}: {}", Scenes::CurrentName(), inDeed));
    if (m_isTellingAll)
        std::cout << Format("{} @{} {}", m_diary["step"], Time::Frame(), m_lastDeeds.back()) << std::endl;
    if (m_lastDeeds.size() > DEEDS_TOLD)
        m_lastDeeds.pop_front();
}

void RestlessPlayer::fail(const std::string& inWhat)
{
    if (HasFailure())
        return; // the rest follows from the first finding
    std::string deeds;
    for (const std::string& deed : m_lastDeeds)
        deeds += Format("\n    {}", deed);
    ADD_FAILURE() << Format("At step {}, in {}: {}\nWhat led there:{}", m_diary["step"], Scenes::CurrentName(), inWhat,
                            deeds);
    see("Finding");
}

}
