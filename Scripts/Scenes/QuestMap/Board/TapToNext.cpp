/*
 * Waits for the player to choose a square or to tap anywhere, and shows a hint cloud meanwhile.
 * The hint appears only while it is wanted and not covered, and each frame it is moved away from
 * squares that may be chosen. InitializeTap comes first, as it decides whether there is a tap
 * system; without one WaitForTap ends at once.
 */
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"

#include "Engine/Core/Finally.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"

namespace Morvek {

VIEW(TapToNext, m_tapCloudTrans, m_blinkCloudGo, m_blinkText, m_anywhereButton)

namespace Terms = LocalizationKeys::SCENE::QUESTMAP;

void TapToNext::InitializeTap(bool inIsSquareTapSystem)
{
    if (inIsSquareTapSystem)
        m_tapSystem = &GetGameObject().AddComponent<TapTileSystem>();
    SetUIVisible(false);
}

TapTileSystem* TapToNext::TapSystem() const { return m_tapSystem.Get(); }

void TapToNext::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    if (m_tapSystem)
        m_tapSystem->SetAssetLoadList(ioAssetList);
}

void TapToNext::SetUIVisible(bool inIsVisible)
{
    // Goes back to the corner set by SetLocation, undoing any flip that lateUpdate made for
    // earlier squares.
    mirror(m_location);
    m_isVisible = inIsVisible;
    showHint();
}

void TapToNext::Cover(bool inIsCovered)
{
    m_isCovered = inIsCovered;
    showHint();
}

void TapToNext::showHint()
{
    // The two flags are kept apart so that uncovering brings back a hint that was visible, but not
    // one that was hidden meanwhile.
    m_blinkCloudGo->SetActive(m_isVisible && !m_isCovered);
    m_blinkText->GetGameObject().SetActive(m_isVisible && !m_isCovered);
}

// The whole screen is mirrored, and the cloud in its lower right corner with it; the text is mirrored back.
void TapToNext::SetLocation(LocationEnum inLocation)
{
    using enum LocationEnum;
    constexpr float LEFT = -1, RIGHT = 1, TOP = -1, DOWN = 1;
    // TopLeft gives (-1, -1, 1) and DownRight (1, 1, 1), which leaves the layout as it is.
    m_location = Vec3(inLocation == DownLeft || inLocation == TopLeft ? LEFT : RIGHT,
                      inLocation == TopLeft || inLocation == TopRight ? TOP : DOWN, 1);
    mirror(m_location);
}

void TapToNext::mirror(Vec3 inScale)
{
    m_tapCloudTrans->SetLocalScale(inScale);
    m_blinkText->GetTransform().SetLocalScale(inScale);
}

bool TapToNext::hidesSquare() const
{
    return m_tapSystem && m_tapSystem->IsAnySquareBehind(m_blinkCloudGo->GetRectTransform());
}

// The board may be dragged. Where both corners are taken, the squares speak for themselves.
void TapToNext::lateUpdate()
{
    if (!m_blinkCloudGo->IsActiveSelf())
        return;
    // Flips to the other side, for example from x = 1 to x = -1, and stays there as long as that
    // corner is free.
    if (hidesSquare())
        mirror(m_tapCloudTrans->LocalScale() * Vec3(-1, 1, 1));
    // Tested again after the flip. This switches the outer object and not m_blinkCloudGo, whose
    // own flag is checked above, so the test goes on while the hint is hidden and can show it
    // again.
    m_tapCloudTrans->GetGameObject().SetActive(!hidesSquare());
}

Task<> TapToNext::WaitForTap(CancellationToken inToken)
{
    if (m_tapSystem && m_tapSystem->IsTapTileActive) {
        // Taken before the buttons are activated, so that the first tap can't be missed.
        const auto tap = m_tapSystem->OnPresTapTileObservable().Next(inToken);
        m_tapSystem->ActivateButtons();
        m_blinkText->SetText(Terms::CLOUD_SELECT_TO_MOVE);
        // Without usable buttons the hint stays hidden, but the wait goes on until ForceTap sends
        // a square.
        SetUIVisible(m_tapSystem->IsTapButtonsAvailable());
        // A frame later, so that the setter has heard of the square first.
        co_await WaitUntil([tap] { return tap.IsDone(); }, inToken);
    }
    SetUIVisible(false);
}

Task<> TapToNext::TapToDice(CancellationToken inToken)
{
    // Holds a Ref that is tested on each call, because the closing call may come when the
    // component is already gone.
    const auto wait = [self = Ref(this)](bool isWaiting) {
        if (!self)
            return;
        self->m_anywhereButton->GetGameObject().SetActive(isWaiting);
        self->SetUIVisible(isWaiting);
    };
    m_blinkText->SetText(Terms::CLOUD_TAP_TO_MOVE);
    wait(true);
    // Hides the button and the hint however the wait is left, by a tap or by cancellation.
    const Finally stop([wait] { wait(false); });
    co_await m_anywhereButton->Clicked().Next(inToken);
}

}
