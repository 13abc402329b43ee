/*
 * Shows one banner, with its stamps if it is a sheet. onInitialize fills in the picture and text
 * and lays out the stamps, and on the way showStamps may set m_todaysPlace. That field decides the
 * rest: if it is set, input is blocked from the start and onReady starts the stamping, which lifts
 * the block at its end.
 */
#include "Scripts/Scenes/Home/Login/News/NewsBannerPopup.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/MasterData/MasterTable/Events/CommonEventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Scenes/Home/Login/News/HiddenNews.h"
#include "Scripts/Scenes/Home/Login/News/StampHolder.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(NewsBannerPopup, m_paper, m_eventContent, m_noticeContent, m_loadFailure, m_text, m_neverShowAgainButton,
     m_holdersViewGO, m_loginBonusObtainedAnimationStampPrefab, m_inputBlocker)

namespace {

std::string descriptionOf(const HomeNewsBannerData& inBanner)
{
    // News bring their own text, while a sheet borrows that of its event. A sheet whose event
    // isn't in the table gets an empty text.
    if (inBanner.SheetType == LoginStampType::None)
        return LocalizeStringUtil::ParseTags(inBanner.Description);
    const CommonEventMaster* const event =
        CommonEventMasterTable::Find({{&CommonEventMaster::EventId, inBanner.EventId}});
    return event ? LocalizeStringUtil::ParseTags(event->Description) : "";
}

}

Task<> NewsBannerPopup::onInitialize(Shared<NewsBannerPopupArguments>, CancellationToken)
{
    AppendCloseButton(*m_paper);
    showBanner();
    if (news().LoginStampSheetPrefab)
        showStamps();
    // Has to come after showStamps, which finds today's place.
    m_inputBlocker->SetActive(bool(m_todaysPlace));
    // Sheets have id 0 and can't be hidden.
    m_neverShowAgainButton->GetGameObject().SetActive(news().NewsId != 0);
    answer(m_neverShowAgainButton, &NewsBannerPopup::neverShowAgain);
    return {};
}

void NewsBannerPopup::showBanner()
{
    const bool isLoaded = bool(news().Sprite);
    const Ref<Image> content = news().SheetType == LoginStampType::Notice ? m_noticeContent : m_eventContent;
    content->SetSprite(news().Sprite);
    content->GetGameObject().SetActive(isLoaded);
    m_loadFailure->SetActive(!isLoaded);
    m_text->SetText(descriptionOf(news()));
    // The text goes with the picture: without a sprite, only the failure notice is shown in their
    // stead.
    m_text->GetGameObject().SetActive(isLoaded);
}

void NewsBannerPopup::showStamps()
{
    GameObject& sheet = ObjectUtil::InstantiatePrefabToObject(*news().LoginStampSheetPrefab, *m_holdersViewGO);
    for (int place = 0; const Ref<Image>& stamp : sheet.GetComponent<StampHolder>()->LoginBonusObtainedStamps()) {
        // With NowStamp 2 the stamps at 0 and 1 are on, and the one at 2 is off until the animated
        // stamp is put there. On a Brennick sheet the images stay as the prefab has them.
        if (news().SheetType != LoginStampType::Brennick)
            stamp->SetEnabled(place < news().NowStamp);
        // A NowStamp past the last place matches nothing, so m_todaysPlace stays empty and there
        // is neither stamping nor a block.
        if (place++ == news().NowStamp)
            m_todaysPlace = stamp;
    }
}

Task<> NewsBannerPopup::onReady(CancellationToken)
{
    if (m_todaysPlace)
        stampToday(DestroyToken()).Forget();
    if (news().EventFlag
        && FalroLevelData::IsFreed(PlayerData::Current().secretary_special_voice_status,
                                   FalroLevelData::HOME_EVENT_START))
        m_arguments->Secretary->PlayFalroVoiceEventStart();
    return {};
}

Task<> NewsBannerPopup::stampToday(CancellationToken inToken)
{
    const InputLock lock;
    // Runs on cancellation as well, when the popup may already be gone. Hence it captures the
    // blocker itself, not this, and checks it first.
    const Finally unblock([blocker = m_inputBlocker] {
        if (blocker)
            blocker->SetActive(false);
    });
    co_await Delay(STAMP_ANIMATION_PRE_WAIT, inToken);
    co_await PressStamp(m_loginBonusObtainedAnimationStampPrefab, m_todaysPlace, m_arguments->LoginBonusStampSe,
                        inToken);
}

Task<> NewsBannerPopup::neverShowAgain(CancellationToken inToken)
{
    HiddenNews::Add(news().NewsId);
    return Close(inToken);
}

}
