/*
 * Declares the popup for a map's recollections and the model that selects and counts them. The
 * model knows nothing of the toggles and takes their states as arguments. For one drawing, the
 * list, the count and the warning therefore have to be asked for with the same
 * inIncludesUnspecified.
 */
#pragma once

#include "Scripts/Common/Memories/MemoryItemData.h"
#include "Scripts/Scenes/QuestTop/Popups/FieldHeading.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

class IconWarningMessage;
class MemoryScrollViewContent;

// The recollections of one map, and those that are tied to no map: the unspecified ones.
class AvailableRecollectionPopupModel {
public:
    // Appends without clearing, so a second call would add entries twice. It has to come before
    // the other methods, which otherwise work on an empty list.
    void Initialize(int inEpisodeId, int inFieldId, const std::vector<int>& inOpenedSceneList);

    std::vector<MemoryItemData> GetSortedList(bool inIsUncollectedOnly, bool inIncludesUnspecified) const;
    std::string GetRecollectionCountText(bool inIncludesUnspecified) const;
    // Returns an empty text unless inIsListEmpty is true, which should be told from what
    // GetSortedList gave for the same toggles.
    std::string GetWarningText(bool inIsListEmpty, bool inIncludesUnspecified) const;

private:
    std::vector<MemoryItemData> m_recollectionList; // by their numbers
};

struct AvailableRecollectionPopupArguments final : FieldPopupArguments {
    AvailableRecollectionPopupArguments(int inEpisodeId, int inFieldId, std::vector<int> inSceneList)
        : FieldPopupArguments(inEpisodeId, inFieldId), SceneList(std::move(inSceneList))
    {
    }

    const std::vector<int> SceneList; // those that the player has opened
};

class AvailableRecollectionPopup final : public AbstractPopupWith<AvailableRecollectionPopupArguments> {
    COMPONENT(AvailableRecollectionPopup, AbstractPopup)
public:
    using Arguments = AvailableRecollectionPopupArguments;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    // Reads both toggles itself, so a change of either one can lead here without passing its
    // value.
    void updateView();

    Ref<FieldHeading> m_heading;
    Ref<MemoryScrollViewContent> m_scrollContent;
    Ref<IconWarningMessage> m_warningMessage;
    Ref<Toggle> m_uncollectedToggle;
    Ref<Toggle> m_unspecifiedToggle;
    Ref<Text> m_recollectionCountText;
    AvailableRecollectionPopupModel m_model;
};

}
