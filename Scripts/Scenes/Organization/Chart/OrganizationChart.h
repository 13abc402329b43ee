/*
 * Declares a page that is driven from two sides: by the overrides its base class calls, and by its
 * own buttons. Nothing but the constructor and destructor is public. The profile is kept as one
 * copy across showings, and edits are written into that copy instead of fetching the whole again.
 */
#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/Popups/InputField/InputFieldPopupConstants.h"
#include "Scripts/Scenes/Organization/AbstractOrganizationContent.h"
#include "Scripts/Scenes/Organization/Chart/OrganizationChartData.h"

namespace Engine {
class Button;
class Toggle;
}

namespace Morvek {

class AssetLoadController;
class OrganizationChartView;

// The player's profile, with the ways to change both names and the introduction.
class OrganizationChart final : public AbstractOrganizationContent {
    COMPONENT(OrganizationChart, UIContent)
public:
    OrganizationChart();
    ~OrganizationChart() override;

private:
    using InputType = InputFieldPopupConstants::PopupType;

    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onFirstActive(CancellationToken inToken) override;
    // Needs the data that onFirstActive creates, so it must not run before it.
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    void onDestroy() override;

    void bindWaysOut();
    void registerPortrait(const OrganizationChartData::SwordIconData& inIcon) const;
    void showUid() const;
    Task<> copyUid(CancellationToken inToken) const;
    // Static, so handlers can change the scene without holding on to this page.
    static void goTo(MorvekScene inScene, Shared<SceneArguments> inArguments);
    static Task<> goToArtifact(CancellationToken inToken);

    // Names and texts are passed by value here and below, since a coroutine can outlive its
    // caller's arguments.
    Task<> openInputPopup(InputType inType, OrganizationChartData::NameData inPresent, CancellationToken inToken);
    // Despite its name it also saves the text, and it redraws the view or opens the refusal.
    Task<> checkNgWord(std::string inText, InputType inType, CancellationToken inToken);
    // False for a forbidden word.
    Task<bool> sendEditUserName(std::string inText, CancellationToken inToken);
    Task<bool> sendEditCastleName(std::string inText, CancellationToken inToken);
    Task<bool> sendEditIntroduction(std::string inText, CancellationToken inToken);

    Ref<OrganizationChartView> m_view;
    Ref<Button> m_homeButton, m_partyButton, m_forgeButton, m_repairButton, m_artifactButton, m_itemsButton;
    Ref<Button> m_userNameButton, m_castleNameButton, m_messageButton;
    Ref<Button> m_uidCopyButton;
    Ref<Toggle> m_uidHideToggle;

    std::optional<OrganizationChartData> m_data; // from the first showing on
    // Not emptied between showings: the face of an earlier secretary stays loaded until onDestroy.
    Shared<AssetLoadController> m_pictures;
};

}
