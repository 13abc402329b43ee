/*
 * Searches the running scene for things that a player shouldn't meet, and describes each in a line
 * of text. FaultsOnScreen joins the results of the separate searches, and an empty list means that
 * none found anything. The searches for popups and for the notch share isInReach, which asks the
 * event system what a tap would really hit, so covered or disabled buttons don't count.
 */
#include "Tests/Support/FaultsOnScreen.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"
#include "Engine/UI/UnreadableTexts.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/MissingTerms.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Scenes/Walk/Map/MapUI.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {

namespace {

// Whether a tap in its middle meets it.
bool isInReach(const Selectable& inButton)
{
    const RectTransform* const rect = inButton.GetTransform().AsRect();
    const auto canvas = Canvas::Of(inButton.GetGameObject());
    if (!rect || !canvas || !inButton.IsInteractable())
        return false;
    const Vec2 pixel = canvas->ToScreen(rect->PointToWorld(rect->GetRect().Min() + rect->Size() * 0.5f));
    // A tap often meets a child, such as the label on a button, so anything within the button
    // counts. If something else lies on top, that is met instead and the button is out of reach.
    const GameObject* const met = EventSystem::ObjectAt(pixel);
    return Rect {0, 0, Screen::Size().x, Screen::Size().y}.Contains(pixel) && met
        && met->IsWithin(inButton.GetGameObject());
}

// The box around the rectangle in pixels. A turned or mirrored object can swap its corners, so
// they are sorted: (300, 40) and (100, 90) give a box from (100, 40) to (300, 90).
Rect onScreen(const RectTransform& inRect, const Canvas& inCanvas)
{
    const Vec2 one = inCanvas.ToScreen(inRect.PointToWorld(inRect.GetRect().Min()));
    const Vec2 other = inCanvas.ToScreen(inRect.PointToWorld(inRect.GetRect().Max()));
    return Rect::Between({std::min(one.x, other.x), std::min(one.y, other.y)},
                         {std::max(one.x, other.x), std::max(one.y, other.y)});
}

// A tween or a clip that ends moves it.
bool isOnItsWay(const GameObject& inObject)
{
    // Only a tween whose target is a component of this very object counts; canLeaveNotch asks for
    // the parents one by one. An endless tween never comes to rest elsewhere, so it is no excuse.
    const auto isMoving = [&inObject](const Shared<Tween>& tween) {
        const auto* const moved = dynamic_cast<const Component*>(tween->Target().Get());
        return moved && tween->IsPlaying() && !tween->IsEndless() && &moved->GetGameObject() == &inObject;
    };
    const auto animator = inObject.GetComponent<Animator>();
    const AnimatorStateInfo state =
        animator && animator->IsActiveAndEnabled() ? animator->GetCurrentState() : AnimatorStateInfo();
    // A clip that plays once counts until its end: at a normalizedTime of 0.5 the object is still
    // moving, at 1 it has arrived.
    return (state.length > 0 && !state.isLooping && state.normalizedTime < 1)
        || std::ranges::any_of(Tweens::All(), isMoving);
}

// By itself, or since a finger can move what it lies on: a list or a map.
bool canLeaveNotch(const GameObject& inObject)
{
    // Climbs to the root, since whatever moves a parent carries the object along.
    for (const GameObject* object = &inObject; object; object = object->Parent()) {
        const auto view = object->GetComponent<ScrollView>();
        // The list must scroll along the long side of the screen, vertically if the phone is
        // upright and horizontally if not; scrolling the other way doesn't count.
        const bool isScrolling =
            view && view->IsEnabled() && (Screen::IsUpright() ? view->IsVertical() : view->IsHorizontal());
        if (isScrolling || object->GetComponent<MapUI>() || isOnItsWay(*object))
            return true;
    }
    return false;
}

// No button and no word stands where the phone's case cuts off the screen. Engine/Stage.h tells how to play on such a
// phone.
std::vector<std::string> findWhatNotchHides()
{
    const Rect safe = Screen::SafeArea(), screen = Rect::Between({}, Screen::Size());
    std::vector<std::string> faults;
    // Without a notch the two are equal and nothing can be hidden.
    if (safe == screen)
        return faults;
    const auto isButtonHidden = [&safe](const Selectable& button) {
        const Rect shown = onScreen(button.GetRectTransform(), *Canvas::Of(button.GetGameObject()));
        // A button may stick out by a quarter of its size, as enough of it is left to see and
        // touch: one that is 80 pixels wide is reported only beyond 20. One that takes more than
        // 80% of the safe width or height is taken for a background and passed over. The side with
        // the smallest y isn't compared.
        const Vec2 slack = shown.Size() / 4;
        const bool isGround = shown.width > safe.width * 0.8f || shown.height > safe.height * 0.8f;
        return !isGround
            && (shown.x < safe.x - slack.x || shown.Max().x > safe.Max().x + slack.x
                || shown.Max().y > safe.Max().y + slack.y);
    };
    for (const Selectable* const button : Scenes::FindComponents<Selectable>()) {
        const GameObject& object = button->GetGameObject();
        // The order matters: isInReach turns away buttons without a canvas, and isButtonHidden
        // uses the canvas unasked.
        if (isInReach(*button) && isButtonHidden(*button) && !canLeaveNotch(object))
            faults.push_back(Format("the notch hides {}/{}", object.Parent()->Name(), object.Name()));
    }
    for (Text* const text : ShownTexts()) {
        // Letters beyond the screen itself don't count, only those between its edge and the safe
        // area. A single one is enough to report the text.
        const auto isHidden = [&](Vec2 letter) { return screen.Contains(letter) && !safe.Contains(letter); };
        if (std::ranges::any_of(LettersOnScreen(*text), isHidden) && !canLeaveNotch(text->GetGameObject()))
            faults.push_back(Format("the notch hides {} (\"{}\")", text->GetGameObject().Name(), text->GetText()));
    }
    return faults;
}

// A popup that is open lets no tap through to a button behind it, also one that is a part of its screen.
std::vector<std::string> findButtonsBehindPopups()
{
    std::vector<Selectable*> buttons = Scenes::FindComponents<Selectable>();
    // Leaves only buttons that a tap meets now. This also makes sure that each has a canvas, which
    // the loop below relies on.
    std::erase_if(buttons, [](const Selectable* button) { return !isInReach(*button); });
    std::vector<std::string> faults;
    for (const Selectable* const cross : buttons) {
        // A popup counts as open if its CloseButton can be tapped. The nearest parent with "Popup"
        // in its name is the popup: for StatusUpPopup/CloseButton that is StatusUpPopup. If there
        // is none, popup ends up null and the cross is passed over.
        const GameObject* popup =
            cross->GetGameObject().Name() == "CloseButton" ? cross->GetGameObject().Parent() : nullptr;
        while (popup && !popup->Name().contains("Popup"))
            popup = popup->Parent();
        for (const Selectable* const button : buttons) {
            // A canvas without a camera lies over the whole screen, popups included, so its
            // buttons may be reached while one is open.
            const bool isOverEverything = !Canvas::Of(button->GetGameObject())->GetCamera();
            if (popup && !isOverEverything && !button->GetGameObject().IsWithin(*popup))
                faults.push_back(Format("{} lets taps through to {}", popup->Name(), button->GetGameObject().Name()));
        }
    }
    return faults;
}

// A help button opens the guide at a topic that it has.
std::vector<std::string> findHelpWithoutTopic()
{
    std::vector<std::string> faults;
    for (const MorvekOrientationButton* const help : Scenes::FindComponents<MorvekOrientationButton>()) {
        const std::string& link = help->Link();
        // Topics are the ids of elements in the guide's pages. Links to events are looked up in a
        // page of their own, and the guide is read in the language that the game has now, so a
        // topic can be missing in one language only.
        const std::string page = LinkParams::IsEventLink(link) ? "event.html" : "index.html";
        const std::string guide = Files::ReadText(ProjectFolder() / "Server/Pages" / Localization::CurrentLanguageCode()
                                                  / "orientation" / page);
        if (!guide.contains(Format("id=\"{}\"", link)))
            faults.push_back(
                Format("{} opens the guide at \"{}\", which it hasn't got", help->GetGameObject().Name(), link));
    }
    return faults;
}

}

std::vector<std::string> FaultsOnScreen()
{
    std::vector<std::string> faults = FindUnreadableTexts();
    std::ranges::copy(findButtonsBehindPopups(), std::back_inserter(faults));
    std::ranges::copy(findWhatNotchHides(), std::back_inserter(faults));
    std::ranges::copy(findHelpWithoutTopic(), std::back_inserter(faults));
    // Comes from the list of keys that MissingTerms hands over, not from a walk over the scene
    // like the searches above.
    for (const std::string& key : MissingTerms::Take())
        faults.push_back(Format("the term {} has no text", key));
    return faults;
}

}
