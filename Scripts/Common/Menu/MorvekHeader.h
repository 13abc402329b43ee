#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Menu/MorvekHeaderTitle.h"

namespace Engine {
class Button;
class Row;
}

namespace Morvek {

class GlobalMenuPopup;
class MorvekMeter;
class MorvekOrientationButton;
class MorvekText;

// The bar at the top of a screen, with the buttons for help, settings and the global menu. Its main style shows the
// player's level, name and resources, its simple style one line that the screen writes. In a view:
//     Header/MorvekHeader  MorvekHeader  Title.selectedSceneTypeEnum=Forge Title.selectedViewTypeEnum=Both
class MorvekHeader final : public Component {
    COMPONENT(MorvekHeader, Component)
public:
    using ViewTypeEnum = MorvekHeaderTitle::ViewTypeEnum;

    // Once, when the screen starts. Level, resources and paid currency follow the player by themselves.
    void InitializeHeader();
    // For a screen that changed resources or currency without a notice.
    void UpdateHeaderContents();

    void SetSimpleText(const std::string& inText);
    void SetSimpleText(const std::string& inText, MorvekColorTextEnum inColor);
    void SetStyle(ViewTypeEnum inStyle); // only a header of the type Both can change

    void SetInteractableGlobalMenuButton(bool inIsInteractable);
    bool IsShowGlobalMenu() const;
    MorvekOrientationButton& OrientationButton() const; // the screen sets its link

private:
    void setUpMainStyle();
    void setUpKoushuGold();
    void updateLevel();
    void updateResources();
    void updateKoushuGold();
    Task<> openGlobalMenu(CancellationToken inToken);

    Ref<GameObject> m_mainGO;
    Ref<Text> m_mainLevelText;
    Ref<Text> m_mainDorvanText; // the player's name
    Ref<MorvekMeter> m_mainMeter;
    Ref<Text> m_mainResourceCharcoalText;
    Ref<Text> m_mainResourceSteelText;
    Ref<Text> m_mainResourceCoolingWaterText;
    Ref<Text> m_mainResourceGrindstoneText;
    Ref<GameObject> m_mainKoushuGoldGO; // the paid currency
    Ref<Text> m_mainKoushuGoldText;
    Ref<Button> m_mainKoushuGoldButton;
    Ref<Row> m_mainHorizontalLayoutGroup;
    float m_mainHorizontalLayoutSpace = 0; // its gap on a wide screen
    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<GameObject> m_simpleGO;
    Ref<MorvekText> m_simpleText;
    Ref<Button> m_settingsButton;
    Ref<Button> m_menuButton;
    OptionalRef<MorvekHeaderTitle> m_headerTitle;
    Ref<GlobalMenuPopup> m_globalMenuPopup;
};

}
