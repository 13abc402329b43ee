/*
 * Declares the tab for creating artifacts, its list and the row of that list. The tab owns the
 * entries and the choice; a row gets both through Set and gives back only its button, whose press
 * the tab answers. onInitialize connects the handlers, and onActive then clears the choice and
 * fills the list, so it must come second.
 */
#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/Artifact/AbstractArtifactContent.h"
#include "Scripts/Scenes/Artifact/ArtifactCreateData.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"
#include "Scripts/Widgets/Panels/UIContent.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class ArtifactCreateEffect;
class ArtifactCreateInfo;
class ArtifactStatusContent;
class AsyncImage;
class CheckBoxToggle;
class ScrollviewSortAscDesc;

// View: Artifact/CreateRow.
class ArtifactCreateScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(ArtifactCreateScrollViewItem, AbstractScrollViewGenericsItem)

public:
    // Writes every part anew, since the row may have shown another entry before. The frame and the
    // button exclude each other.
    void Set(const ArtifactCreateData& inEntry, bool inIsSelected, ArtifactSceneModel& ioModel);
    const Ref<Button>& SelectButton() const { return m_selectButton; }

private:
    Ref<AsyncImage> m_artifactImage;
    Ref<Text> m_nameText;
    Ref<ArtifactStatusContent> m_statusContent;
    Ref<Button> m_selectButton;
    Ref<GameObject> m_selectedFrameGO;
};

class ArtifactCreateScrollView final : public AbstractScrollViewGenerics<ArtifactCreateScrollViewItem> {
    COMPONENT(ArtifactCreateScrollView, AbstractScrollview)
};

// The tab that makes an artifact of its pieces and a binding agent. View: Artifact/CreateTab.
class ArtifactCreateContent final : public AbstractArtifactContent {
    COMPONENT(ArtifactCreateContent, UIContent)

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    void initializeList();
    Task<> playStepGuide(Ref<GameObject> inScript, CancellationToken inToken);

    // Rebuilds m_entries, and with it what each row's index means.
    void refreshView();
    void select(Shared<ArtifactCreateData> inEntry);
    void showInfo();
    // Needs a chosen entry, which the state of the info panel's button ensures.
    Task<> create(CancellationToken inToken);
    Task<> finishGuidedCreation(std::vector<std::string> inFileNames, CancellationToken inToken);

    Ref<ArtifactCreateInfo> m_info;
    Ref<ArtifactCreateScrollView> m_scrollView;
    Ref<ScrollviewSortAscDesc> m_orderButton;
    Ref<CheckBoxToggle> m_toggle; // only what can be created now
    Ref<Text> m_possessionText;
    OptionalRef<ArtifactCreateEffect> m_effect; // the scene gives it: it lies above the header

    // What the list shows now, filtered and in order; a row's ItemIndex is a position in it, so it
    // must change together with the item count.
    std::vector<Shared<ArtifactCreateData>> m_entries;
    Shared<ArtifactCreateData> m_selectedData; // it may have left the list
};

}
