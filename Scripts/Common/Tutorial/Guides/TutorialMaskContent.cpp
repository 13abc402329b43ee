#include "Scripts/Common/Tutorial/Guides/TutorialMaskContent.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Strings.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Animation/ShadeChange.h"
#include "Scripts/Common/Tutorial/Guides/MorvekMaskHoleArea.h"

namespace Morvek {

VIEW(TutorialMaskContent, m_canvasGroup, m_maskArea, m_arrow, m_frame, m_shut, m_target, m_targetIndex, m_arrowSide)

namespace {

constexpr float FADE_TIME = 0.5f;
// Those of Tutorial/Press.
constexpr float COMING_TIME = 0.2f;
constexpr float OPACITY = 0.6f;
constexpr float ROOM_FOR_ARROW = 0.18f; // of the screen's height

Rect pixelsOf(const RectTransform& inRect)
{
    const Canvas& canvas = *Canvas::Of(inRect.GetGameObject());
    const auto corners = inRect.WorldCorners();
    return Rect::Between(canvas.ToScreen(corners[0]), canvas.ToScreen(corners[2]));
}

bool isCalled(const GameObject& inObject, std::span<const std::string_view> inPath)
{
    if (inObject.Name() != inPath.back())
        return false;
    size_t left = inPath.size() - 1;
    for (const GameObject* around = inObject.Parent(); around && left > 0; around = around->Parent())
        left -= around->Name() == inPath[left - 1];
    return left == 0;
}

bool isOnScreen(const GameObject& inObject)
{
    const RectTransform* const rect = inObject.GetTransform().AsRect();
    return rect && Canvas::Of(inObject) && CanvasGroup::AlphaOf(inObject) > 0
        && Rect {0, 0, float(Screen::Width()), float(Screen::Height())}.Contains(pixelsOf(*rect).Centre());
}

}

void TutorialMaskContent::awake()
{
    answer(m_maskArea->OnPressButtonObservable(), [this] {
        if (std::exchange(m_isPressed, true))
            return;
        m_onPressButtonSubject.Send();
        m_onPressButtonSubject.Complete();
    });
}

void TutorialMaskContent::SetActive(bool inIsActive)
{
    Tweens::Kill(*m_canvasGroup);
    m_canvasGroup->SetBlockingTouches(inIsActive);
    // After the press these would show something else: its popup closes, or another screen comes.
    m_arrow->GetGameObject().SetActive(inIsActive);
    m_frame->SetActive(inIsActive);
    m_shut->SetActive(!inIsActive);
    if (inIsActive) {
        m_canvasGroup->SetAlpha(1); // the hole comes softly by itself
        GetGameObject().SetActive(true);
        lateUpdate();
    } else if (GetGameObject().IsActive()) {
        // Slowly at first: the darkness of the next entry, or of a popup that the press has opened, may be coming.
        Tweens::Fade(*m_canvasGroup, 0, FADE_TIME)->SetEase(Ease::InCubic)->OnComplete([this] {
            GetGameObject().SetActive(false);
        });
    }
}

Task<> TutorialMaskContent::OnButtonPressedAsync(CancellationToken inToken) const
{
    return m_isPressed ? Task<>() : m_onPressButtonSubject.Next(std::move(inToken));
}

// The target is looked for in each frame: it may come late, and the cells of a list change places.
void TutorialMaskContent::lateUpdate()
{
    const bool isLeaving = !m_canvasGroup->IsBlockingTouches();
    if (isLeaving)
        bringToFront(); // a popup that the press has opened would flash up before its own spotlight comes
    if (m_target.empty() || isLeaving)
        return;
    RectTransform* const target = findTarget();
    m_maskArea->GetGameObject().SetActive(target);
    if (!target)
        return;
    if (!m_followed)
        takeOverFromLeaving();
    if (std::exchange(m_followed, target) != target)
        bringToFront();
    placeHole(pixelsOf(*target));
}

// Two of them would darken the screen twice, and this one's hole too.
void TutorialMaskContent::takeOverFromLeaving() const
{
    for (TutorialMaskContent* const other : Scenes::FindComponents<TutorialMaskContent>()) {
        if (!other->m_canvasGroup->IsBlockingTouches())
            ShadeChange::LetGo(*other->m_canvasGroup, OPACITY, COMING_TIME)->OnComplete([other] {
                other->GetGameObject().SetActive(false);
            });
    }
}

RectTransform* TutorialMaskContent::findTarget() const
{
    const std::vector<std::string_view> path = Strings::Split(m_target, '/');
    std::vector<RectTransform*> found;
    const auto visit = [&](GameObject& object) {
        if (isCalled(object, path) && isOnScreen(object) && !MorvekMaskHoleArea::BelongsToTutorial(object))
            found.push_back(object.GetTransform().AsRect());
    };
    for (const GameObject* const root : Scenes::Roots())
        root->VisitTree(visit, false);
    std::ranges::stable_sort(found, {}, [](const RectTransform* rect) {
        const Vec2 centre = pixelsOf(*rect).Centre();
        return std::pair(-std::round(centre.y), centre.x);
    });
    return size_t(m_targetIndex) < found.size() ? found[size_t(m_targetIndex)] : nullptr;
}

// The target may stand in a popup that has opened after the tutorial, and so in front of it.
void TutorialMaskContent::bringToFront()
{
    GameObject* overlay = &GetGameObject();
    while (overlay->Parent() && MorvekMaskHoleArea::BelongsToTutorial(*overlay->Parent()))
        overlay = overlay->Parent();
    const GameObject* const layer = overlay->Parent();
    if (layer && layer->Children().back() != overlay)
        overlay->SetAsLastSibling();
}

void TutorialMaskContent::placeHole(const Rect& inPixels)
{
    const RectTransform& mask = GetRectTransform();
    const Rect place = Rect::Between(Canvas::PointIn(mask, inPixels.Min()), Canvas::PointIn(mask, inPixels.Max()));
    RectTransform& hole = m_maskArea->GetRectTransform();
    hole.SetSize(place.Size());
    hole.SetLocalPosition({place.Centre().x, place.Centre().y, 0});

    const bool hasRoomAbove = inPixels.Max().y < float(Screen::Height()) * (1 - ROOM_FOR_ARROW);
    const Side side = m_arrowSide == Side::Above && !hasRoomAbove ? Side::Below : m_arrowSide;
    static constexpr Vec2 EDGES[] {{0, 0.5f}, {0.5f, 0}, {0, -0.5f}, {-0.5f, 0}};
    m_arrow->SetAnchoredPosition(place.Size() * EDGES[int(side)]);
    m_arrow->SetLocalAngles({0, 0, -90.f * float(side)});
}

}
