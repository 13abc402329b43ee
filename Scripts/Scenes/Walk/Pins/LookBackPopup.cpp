/*
 * Plays back a day of pins as a list of rows, then the player's gain. Open stores the report,
 * loads the pictures, fills all the views and only then opens the popup and runs the effects. The
 * rows start out hidden and are revealed one by one, with the list scrolled along. The opening and
 * closing hooks start the secretary's message and put the secretary away.
 */
#include "Scripts/Scenes/Walk/Pins/LookBackPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Scrollbar.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Missions/UserExpGauge.h"
#include "Scripts/Scenes/Walk/Pins/LookBackReport.h"
#include "Scripts/Scenes/Walk/Secretary/SecretaryContents.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using Pin = ControllerWalkPin::RLocation;

VIEW(LookBackPopup, m_titleText, m_totalWalkPointText, m_lookBackReportPrefab, m_reportParentGO, m_contentAnimator,
     m_userDataAnimator, m_scrollbar, m_scrollViewPortRect, m_scrollTargetRect, m_scrollbarDuration, m_userExpGauge,
     m_secretary)

Task<> LookBackPopup::Open(Report inReport, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    // Held until Open is through, so input stays locked during the loading and all the effects.
    const InputLock lock;
    m_response = std::move(inReport);
    // Comes before setReport, which takes its sprites from the loaded assets.
    co_await loadAssets(linked.Token());
    play(WalkSeType::RewardPopupJingle);
    setTitle();
    setReport();
    m_userExpGauge->SetData(*m_response.player);
    m_secretary->Initialize(false);
    co_await m_secretary->SetSecretary(m_response.voice->sword_id, linked.Token());
    co_await open(linked.Token());
    co_await playEffect(linked.Token());
}

Task<> LookBackPopup::onOpening(CancellationToken inToken)
{
    // Not awaited, so the message runs alongside the opening; it takes the popup's own token
    // because it may outlast this call.
    m_secretary->PlayMessage(*m_response.voice, DestroyToken()).Forget();
    return AbstractWalkPicturePopup::onOpening(std::move(inToken));
}

Task<> LookBackPopup::onClosing(CancellationToken inToken)
{
    m_secretary->SetActive(false);
    return AbstractWalkPicturePopup::onClosing(std::move(inToken));
}

Task<> LookBackPopup::loadAssets(CancellationToken inToken)
{
    RegisterPinSprites(assets(), m_response.pin->location);
    return assets().Load(std::move(inToken));
}

void LookBackPopup::setTitle()
{
    m_titleText->SetText(LocalizeCultureUtil::CurrentDateTimeFormat().Write(ReadDateTime(m_response.look_back_at),
                                                                            Terms::LOOK_BACK_POPUP_TITLE.Text()));
}

void LookBackPopup::setReport()
{
    int total = 0, sparrows = 0;
    for (const Pin& pin : m_response.pin->location) {
        const bool isCarried = pin.IsSparrowUsed();
        LookBackReport& row = ObjectUtil::InstantiateObjectToObject(*m_lookBackReportPrefab, *m_reportParentGO);
        // The list's size before the row is added is the row's index. For pins that are plain,
        // sparrow, plain, sparrow the last argument is -1, 0, -1, 1.
        row.SetReport(int(m_lookBackReportList.size()), pin.walk_point, GetSwordPinSprite(assets(), pin.sword_id),
                      isCarried ? GetSparrowIconSprite(assets(), pin.sparrow_id) : nullptr,
                      isCarried ? sparrows++ : -1);
        // Hides the row's effects until playEffect reaches it.
        row.StandbyEffect();
        m_lookBackReportList.emplace_back(&row);
        total += pin.walk_point;
    }
    m_totalWalkPointText->SetText(StringExtensions::ToFormat(Terms::PLUS_VALUE, total));
}

Task<> LookBackPopup::playEffect(CancellationToken inToken)
{
    co_await m_contentAnimator->Play(inToken);
    // Goes through a copy, so a change of the member list during one of the waits can't upset the
    // loop.
    for (const Ref<LookBackReport>& row : std::vector(m_lookBackReportList)) {
        co_await scrollTo(row, inToken);
        // The first row has no pin before it and so no arrow to play.
        if (row != m_lookBackReportList.front())
            co_await row->PlayArrowEffect(inToken);
        co_await row->PlayReportEffect(inToken);
    }
    co_await m_userDataAnimator->Play(inToken);
    co_await m_userExpGauge->PlayGain(*m_response.player, inToken);
}

// Until its lower edge is seen.
Task<> LookBackPopup::scrollTo(Ref<LookBackReport> inRow, CancellationToken inToken)
{
    const RectTransform& row = inRow->GetRectTransform();
    const float seen = m_scrollViewPortRect->Size().y, whole = m_scrollTargetRect->Size().y;
    const float bottom = row.AnchoredPosition().y - row.Size().y / 2; // below the top of the list
    // The list's own offset tells how far it is scrolled. Only the lower edge is tested, so a row
    // that has passed out at the top causes no scrolling back.
    if (bottom + m_scrollTargetRect->AnchoredPosition().y + seen >= 0)
        co_return;
    // A row's bottom at -500, a viewport of 400 and a list of 800 give 1 - 100 / 400 = 0.75, which
    // puts that edge right at the viewport's lower border. A list that fits the viewport has
    // returned above, as long as its rows lie within it, so the divisor isn't 0.
    const float place = 1 - (-bottom - seen) / (whole - seen);
    const Shared<Tween> scroll =
        Tweens::To<float>([bar = m_scrollbar] { return bar->Value(); },
                          [bar = m_scrollbar](float value) { bar->SetValue(value); }, place, m_scrollbarDuration);
    scroll->SetTarget(Ref<Object>(this));
    co_await scroll->Wait(inToken);
}

}
