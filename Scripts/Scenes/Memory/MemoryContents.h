#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Memory/MemoryData.h"

namespace Engine {
class Text;
class Toggle;
}

namespace Morvek {

class MorvekDropdown;
class ScrollviewSortAscDesc;

// The controls of one tab of the memory scene. Both tabs fill the same list, by telling what it should show.
class AbstractMemoryContent : public Component {
    COMPONENT(AbstractMemoryContent, Component)
public:
    // The data must outlive the content.
    virtual void Initialize(const MemoryData& inData);
    void SetActiveContent(bool inIsActive);
    // When it is shown, and with each choice of the player.
    const Observable<MemoryList>& UpdateDataObservable() const { return m_updateDataSubject; }

protected:
    virtual MemoryList chosenList() const = 0;
    virtual void onShown() { }
    void publish();
    const MemoryData& data() const { return *m_data; }

private:
    Ref<ScrollviewSortAscDesc> m_orderButton;
    const MemoryData* m_data = nullptr;
    Subject<MemoryList> m_updateDataSubject;
};

// The recollections that sorties open.
class RecollectionContent final : public AbstractMemoryContent {
    COMPONENT(RecollectionContent, AbstractMemoryContent)
public:
    void Initialize(const MemoryData& inData) override;

private:
    MemoryList chosenList() const override;

    Ref<Toggle> m_uncollectedOnlyToggle;
};

// The scenes of events by sheet, the stories by category, and those of the parallel past.
class SceneContent final : public AbstractMemoryContent {
    COMPONENT(SceneContent, AbstractMemoryContent)
public:
    enum class SceneDropdownType { Event, Story, ParallelPast };

    void Initialize(const MemoryData& inData) override;
    static std::string SheetTitle(int inSheetId);

private:
    MemoryList chosenList() const override;
    void onShown() override;
    void select(SceneDropdownType inMenu, int inId);
    std::string title() const;

    Ref<MorvekDropdown> m_dropdown;
    Ref<Text> m_titleText;
    Ref<GameObject> m_storyMenu, m_parallelPastMenu;
    SceneDropdownType m_menu = SceneDropdownType::Event;
    int m_selectedId = MemoryData::DEFAULT_SELECT_CATEGORY_ID; // of a sheet or a category
};

}
