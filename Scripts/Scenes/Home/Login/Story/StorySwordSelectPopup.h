#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Home/Login/Story/HomeStoryData.h"

namespace Engine {
class Button;
class Text;
class Toggle;
}

namespace Morvek {

// The choice of who goes with the player in a story, on four pages: a warning, the categories, which form if there are
// two, and the confirmation. Every way back leads to the warning.
class StorySwordSelectPopup final : public Component {
    COMPONENT(StorySwordSelectPopup, Component)
public:
    using Choice = HomeIndexApi::RStory::RSelect;

    void Initialize(int inFirstSwordId, HomeStoryData::Choices inSelectDataDic);
    // Shows the window after a second. Done when a choice is confirmed; the window stays.
    Task<Choice> StartSelectPopup(CancellationToken inToken);

private:
    void addCategoryButton(int inCategory);
    void showPage(const Ref<GameObject>& inPage);
    void onSelectSword(int inCategory);
    void openWhichContent();
    void onVersionChanged();
    void openConfirmationContent();
    void openWarningContent();
    std::string categoryName(bool inIsKiwame) const;

    Ref<GameObject> m_popupGO;
    Ref<GameObject> m_warningContent;
    Ref<Text> m_warningFirstSwordText;
    Ref<Button> m_nextButton;
    Ref<GameObject> m_swordSelectContent;
    Ref<Text> m_swordSelectFirstSwordText;
    Ref<GameObject> m_selectButtonsGO;
    Ref<Button> m_selectButtonPrefab;
    Ref<GameObject> m_whichContent;
    Ref<Toggle> m_normalToggle;
    Ref<Text> m_normalToggleText;
    Ref<Toggle> m_kiwameToggle;
    Ref<Text> m_kiwameToggleText;
    Ref<Button> m_whichYesButton;
    Ref<Button> m_returnButton;
    Ref<GameObject> m_confirmationContent;
    Ref<Text> m_selectSwordNameText;
    Ref<Button> m_confirmationYesButton;
    Ref<Button> m_noButton;
    Ref<Text> m_annotationText;

    HomeStoryData::Choices m_selectDataDic;
    int m_selectCategory = 0;
    Choice m_choice;
    bool m_isSelected = false;
};

}
