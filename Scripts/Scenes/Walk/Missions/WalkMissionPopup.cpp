/*
 * Runs the mission board with its challenges, weekly steps, badges and login toggle. Initialize()
 * connects the controls, and Open() requests the missions, loads their sprites, fills each part
 * and opens the popup. The reply stays in m_response, because the weekly button and the badges
 * read it again when pressed. setMissionView() keeps just one of the two mission lists shown. The
 * toggle's value is read from the preferences in Initialize() and written back in onClosed().
 */
#include "Scripts/Scenes/Walk/Missions/WalkMissionPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Missions/WalkChallengeMission.h"
#include "Scripts/Scenes/Walk/Missions/WalkWeeklyMission.h"
#include "Scripts/Scenes/Walk/Missions/WeeklyStep.h"
#include "Scripts/Scenes/Walk/Secretary/TitleMedalIcon.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"
#include "Scripts/Scenes/Walk/Titles/TitleDetailPopup.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using TitleType = WalkConstants::TitleType;

VIEW(WalkMissionPopup, m_walkLevelText, m_userNameText, m_walkPointText, m_secretaryPointText, m_challengeMissionButton,
     m_weeklyMissionButton, m_challengeMissionDisableGO, m_weeklyMissionDisableGO, m_challengeMissionGO,
     m_weeklyMissionGO, m_challengeMissionText, m_challengeMissionPrefab, m_challengeMissionParentGO,
     m_walkWeeklyMission, m_loginViewToggle, m_titleBadgePrefab, m_titleBadgeParentGO)

namespace {

// WalkLevel and WalkPoint give the same figures that setUser() writes out.
int standingOf(const WalkMissionApi::RUser& inUser, TitleType inType)
{
    switch (inType) {
    case TitleType::WalkLevel:
        return inUser.walk_level;
    case TitleType::WalkPoint:
        return inUser.cumulate_walk_point;
    case TitleType::SwordCount:
        return inUser.pin_action_sword_count;
    default:
        return 0;
    }
}

}

void WalkMissionPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    AbstractWalkPicturePopup::Initialize(inServiceLocator);
    // With nothing stored the toggle starts on. A later change only plays a sound here; the value
    // is saved on closing.
    m_loginViewToggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::WALK_LOGIN_POPUP_OPEN, true));
    answer(m_loginViewToggle->Changed(), [this] { play(WalkSeType::Select); });
    answer(m_challengeMissionButton, [this] {
        play(WalkSeType::Select);
        setMissionView(MissionType::Challenge);
    });
    answer(m_weeklyMissionButton, [this] {
        play(WalkSeType::Select);
        setMissionView(MissionType::Weekly);
        // Reads m_response at the press, so Open() must have received it. The weekly part has been
        // made active just before.
        m_walkWeeklyMission->SetStamp(m_response.mission->weekly);
    });
}

Task<> WalkMissionPopup::Open(CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const Shared<IServiceLocator> walk = services();
    {
        // The braces end the lock once the popup is open; otherwise it would still be held during
        // the tutorial.
        const InputLock lock;
        m_response = co_await walk->Get<IWalkModel>().SendMission(linked.Token());
        // Has to come before the weekly steps and badges are set, which take their sprites from
        // assets().
        co_await loadAssets(linked.Token());
        setUser();
        setChallenges();
        m_walkWeeklyMission->SetData(m_response.mission->weekly, assets());
        setMissionView(MissionType::Challenge);
        setBadges();
        co_await open(linked.Token());
    }
    co_await walk->Get<IWalkModel>().PlayTutorial(GuideNo::WALK_BOARD, linked.Token());
}

Task<> WalkMissionPopup::loadAssets(CancellationToken inToken)
{
    for (const auto& [type, list] : m_response.badge) {
        for (const ControllerWalkTitle::RTitle& title : list.title_list)
            RegisterBadgeSprite(assets(), std::array {title.title_id});
    }
    // Each reward must be there, as it is dereferenced. One Load() then covers badges and rewards
    // alike.
    for (const WalkMissionApi::RWeekly& step : m_response.mission->weekly)
        AssetLoadControllerExtension::RegisterItemIconSprite(assets(), *step.reward, WeeklyStep::ICON_SIZE);
    return assets().Load(std::move(inToken));
}

void WalkMissionPopup::setUser()
{
    const WalkMissionApi::RUser& user = *m_response.user;
    m_userNameText->SetText(user.name);
    m_walkLevelText->SetText(StringExtensions::ToFormat(Terms::USER_LEVEL, user.walk_level));
    m_walkPointText->SetText(StringExtensions::ToFormat(Terms::POINT_VALUE, user.cumulate_walk_point));
    m_secretaryPointText->SetText(StringExtensions::ToFormat(Terms::POINT_VALUE, user.cumulate_secretary_point));
}

void WalkMissionPopup::setChallenges()
{
    // With no challenges the text tells of the limit, and the loop below adds no row.
    m_challengeMissionText->SetText(m_response.mission->challenge.empty() ? Terms::LIMIT_WALK_LEVEL
                                                                          : Terms::CHALLENGE_MISSION_TEXT);
    bool isFirst = true;
    for (const WalkMissionApi::RChallenge& challenge : m_response.mission->challenge) {
        WalkChallengeMission& row =
            ObjectUtil::InstantiateObjectToObject(*m_challengeMissionPrefab, *m_challengeMissionParentGO);
        row.SetData(challenge);
        // exchange() hands back true for the first row only, so three rows get their line off, on,
        // on.
        row.SetLineActive(!std::exchange(isFirst, false));
    }
}

void WalkMissionPopup::setBadges()
{
    // This order, not that of the reply, decides in which order the badges are made.
    for (const TitleType type :
         {TitleType::WalkLevel, TitleType::WalkPoint, TitleType::SwordCount, TitleType::SecretaryPoint}) {
        const ControllerWalkTitle::RTitleList* const list = m_response.badge.Find(int(type));
        // A type missing from the reply gets no badges.
        if (!list)
            continue;
        for (const ControllerWalkTitle::RTitle& title : list->title_list) {
            TitleMedalIcon& icon = ObjectUtil::InstantiateObjectToObject(*m_titleBadgePrefab, *m_titleBadgeParentGO);
            icon.SetSprite(GetBadgeSprite(assets(), title.title_id));
            // The id is copied, since title refers to the loop's element; the rest is looked up in
            // m_response at the press.
            answer(icon.SelectObservable(), [this, type, id = title.title_id] { openBadgeDetailPopup(type, id); });
        }
    }
}

void WalkMissionPopup::openBadgeDetailPopup(TitleType inType, int inTitleId)
{
    play(WalkSeType::Select);
    // Get() has a list to find, since only types that Find() found have icons. The press does not
    // wait for the detail popup: Forget() lets the task go on by itself, under this popup's
    // DestroyToken().
    TitleDetailPopup::OpenFor(services(), m_response.badge.Get(int(inType)), inTitleId,
                              standingOf(*m_response.user, inType), DestroyToken())
        .Forget();
}

void WalkMissionPopup::setMissionView(MissionType inType)
{
    const bool isWeekly = inType == MissionType::Weekly;
    m_challengeMissionGO->SetActive(!isWeekly);
    m_weeklyMissionGO->SetActive(isWeekly);
    // The hidden list has its button shown, to switch over, and the shown list has its Disable
    // object instead: with Weekly, the challenge button and the weekly Disable object are active.
    m_challengeMissionButton->GetGameObject().SetActive(isWeekly);
    m_weeklyMissionButton->GetGameObject().SetActive(!isWeekly);
    m_challengeMissionDisableGO->SetActive(!isWeekly);
    m_weeklyMissionDisableGO->SetActive(isWeekly);
}

// What the toggle shows is what holds, also before anything was ever stored.
void WalkMissionPopup::onClosed()
{
    SaveUtill::SetBoolean(PlayerPrefsKeyData::WALK_LOGIN_POPUP_OPEN, m_loginViewToggle->IsOn());
    SaveUtill::Save();
    AbstractWalkPicturePopup::onClosed();
}

}
