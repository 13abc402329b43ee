/*
 * Declares one row of a scrolling list of servers, split into a view that refers to the widgets
 * and an item that holds the row's data. The item shares its WorldItemData and reports through
 * subjects, which outsiders see as const observables: they can subscribe but not send. Presses of
 * the decision button come straight from the view, while the other events are the item's own.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/World/WorldItemData.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Button;
class Image;
class Material;
class Sprite;
class SpriteAtlas;
class Text;
}

namespace Morvek {

class WorldScrollViewItemView final : public Component {
    COMPONENT(WorldScrollViewItemView, Component)
public:
    const Observable<Unit>& SelectButtonObservable() const;
    const Observable<Unit>& DecisionButtonObservable() const;

    void Show(const WorldItemData& inWorld, SpriteAtlas& inIcons);
    void SetIconSprite(Ref<Sprite> inSprite);
    void SetNameText(const std::string& inMain, const std::string& inSub);
    void SetSliderValue(int inPercent);
    void SetSelected(bool inIsSelected); // never on a full server
    // For a list whose servers are entered by one touch.
    GameObject& SelectButton() const;
    void HideDecisionButton();
    void SetNameColor(Color inColor);

private:
    void setFull(bool inIsFull);

    Ref<Button> m_selectButton;
    Ref<Image> m_iconImage;
    Ref<Text> m_worldNameJAText;
    Ref<Text> m_worldNameENText;
    Ref<Image> m_meter;
    Ref<GameObject> m_pressGO;
    Ref<Button> m_decisionButton;
    Ref<GameObject> m_disableGO;
    Ref<GameObject> m_arrowGO;
    // Declared optional, unlike the references around it, so a row can do without this material.
    OptionalRef<Material> m_disableMaterial;
};

// A row of the list of servers. Its decision button asks the server to take the player in.
class WorldScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(WorldScrollViewItem, AbstractScrollViewGenericsItem)
public:
    struct Entry { // of a server that has taken the player in
        int worldId;
        LoginWorld reply;
    };

    void Initialize();
    void SetItem(Shared<WorldItemData> inData, SpriteAtlas& inIcons, bool inIsSelected);

    // A reference to the row's own pointer: copy the Shared if the data must outlive the row.
    const Shared<WorldItemData>& Data() const { return m_data; }
    const Observable<Shared<WorldItemData>>& OnClickObservable() const { return m_clickSubject; }
    // Goes through m_view, so the view must be set before anyone subscribes. The other observables
    // are members of the row itself.
    const Observable<Unit>& OnDecisionObservable() const { return m_view->DecisionButtonObservable(); }
    const Observable<Entry>& LoginWorldObservable() const { return m_loginWorldSubject; }
    const Observable<Unit>& FullUpdateObservable() const { return m_fullUpdateSubject; }

private:
    Task<> enter(CancellationToken inToken);

    Ref<WorldScrollViewItemView> m_view;
    Shared<WorldItemData> m_data;
    Subject<Shared<WorldItemData>> m_clickSubject;
    Subject<Entry> m_loginWorldSubject;
    // Carries no value: a subscriber learns that it happened, not to which server.
    Subject<> m_fullUpdateSubject;
};

}
