/*
 * Declares the popup for a map's swords and the three nested views it is built from: a stage
 * section holds type groups, and a group holds sword rows. Data goes downwards through the Set
 * methods, and nothing is reported back up. The popup alone talks to the model, and the views keep
 * none of the data they are given.
 */
#pragma once

#include "Scripts/Scenes/QuestTop/Popups/AvailableSwordsPopupModel.h"
#include "Scripts/Scenes/QuestTop/Popups/FieldHeading.h"

namespace Engine {
class Image;
class ScrollView;
class Toggle;
}

namespace Morvek {

// One sword.
class AvailableSwordInfoView final : public Component {
    COMPONENT(AvailableSwordInfoView, Component)
public:
    void Set(const AvailableSwordData& inSword);

private:
    Ref<Image> m_swordIconFaceImage;
    Ref<Image> m_swordIconBgImage;
    Ref<Text> m_swordNameText;
    Ref<GameObject> m_scarcityMarkGO;
};

// The swords of one type.
class AvailableSwordTypeInfo final : public Component {
    COMPONENT(AvailableSwordTypeInfo, Component)
public:
    void Set(const SwordTypeData& inGroup);

private:
    Ref<Text> m_swordTypeText;
    Ref<GameObject> m_swordInfoPrefab;
    Ref<GameObject> m_swordInfoList;
};

// All that one kind of enemy leaves.
class AvailableSwordStageInfo final : public Component {
    COMPONENT(AvailableSwordStageInfo, Component)
public:
    // inStage decides the title and its colour, and inGroups become the copies below it. The popup
    // doesn't call this for a stage without groups.
    void Set(AvailableSwordsPopupModel::StageType inStage, const std::vector<SwordTypeData>& inGroups);

private:
    Ref<Text> m_stageNameText;
    Ref<Image> m_stageNameBgImage;
    Ref<GameObject> m_swordTypeInfoPrefab; // its copies follow the name
};

// Which swords can be found on a map. It asks the server by itself.
class AvailableSwordsPopup final : public AbstractPopupWith<FieldPopupArguments> {
    COMPONENT(AvailableSwordsPopup, AbstractPopup)
public:
    using Arguments = FieldPopupArguments;

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void onDestroy() override { m_model->Dispose(); }
    // Replaces the whole list, so references to earlier sections are no longer valid after it.
    void buildStageInfoList(bool inIsOnlyNotOwned);

    Ref<FieldHeading> m_heading;
    Ref<Toggle> m_onlyNotOwnedToggle;
    Ref<GameObject> m_stageInfoPrefab;
    // Should hold nothing but stage sections, as all its children are destroyed at each rebuild
    // and counted to tell whether the list is empty.
    Ref<GameObject> m_stageInfoList;
    Ref<ScrollView> m_stageInfoListScrollRect;
    Ref<GameObject> m_noNotOwnedGO;
    // Lives as long as the popup, so that the toggle can filter the same answer again and again.
    // It is disposed of in onDestroy.
    const Shared<AvailableSwordsPopupModel> m_model = Make<AvailableSwordsPopupModel>();
};

}
