/*
 * Declares one content of the organization scene, which moves between three pages: the sword list,
 * the choice of the secretary and the equipment. A caller picks the first page through
 * ContentArguments, which offers just the first two, while equipment is opened from inside for a
 * given sword. The lifecycle steps are coroutines that take a cancellation token, and the page
 * state is held in the object between them.
 */
#pragma once

#include "Scripts/Scenes/Organization/AbstractOrganizationContent.h"

namespace Engine {
class Button;
class CanvasGroup;
class Text;
}

namespace Morvek {

class AssetLoadController;
class ChangeEquipmentContent;
class OrganizationPossessionInfoView;
class OrganizationSwordScrollView;
class ScrollviewSelectSword;
class SwordBaseData;

// The player's swords: their list, the choice of the secretary, and what each of them wears.
class OrganizationSword final : public AbstractOrganizationContent {
    COMPONENT(OrganizationSword, UIContent)
public:
    enum class SwordTabPageType { Sword, Secretary };
    struct ContentArguments final : OrganizationSceneArguments::AbstractContentArguments {
        explicit ContentArguments(SwordTabPageType inPageType) : PageType(inPageType) { }
        const SwordTabPageType PageType;
    };

    // Defined out of line, where the types that are only forward-declared here can be complete.
    OrganizationSword();
    ~OrganizationSword() override;

private:
    using SwordPtr = Shared<SwordBaseData>;
    // Wider than SwordTabPageType: Equipment needs a sword, so it can't be asked for through the
    // arguments.
    enum class PageMode { SwordList, Secretary, Equipment };

    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onActive(std::any inParam, CancellationToken inToken) override;
    Task<> onInactive(CancellationToken inToken) override;
    Task<> onTerminate(CancellationToken inToken) override;

    Task<> initializeView(CancellationToken inToken);
    void connectButtons();
    void setSecretaryText() const;

    void activateSwordListPage();
    void activateSecretaryPage();
    Task<> openEquipment(SwordPtr inSword, CancellationToken inToken);
    void showPage(PageMode inPage, const std::string& inTitle);
    void onBackButtonClicked();

    // The sword comes by value, so the coroutine's frame keeps its own pointer; a reference could
    // dangle once the task is suspended.
    Task<> changeSecretary(SwordPtr inSword, CancellationToken inToken);
    // Static, so it has no views or page state at hand and works from its arguments alone.
    static Task<> startLeave(SwordPtr inSword, CancellationToken inToken);
    void backFromLeave(const SwordPtr& inSword) const;

    Ref<CanvasGroup> m_canvasGroup;
    Ref<OrganizationSwordScrollView> m_organizationSwordScrollView;
    Ref<ScrollviewSelectSword> m_secretaryScrollView;
    Ref<ChangeEquipmentContent> m_changeEquipmentContent;
    Ref<GameObject> m_backButtonGO;
    Ref<Button> m_changeSecretaryButton;
    Ref<Text> m_secretaryNameText;
    Ref<OrganizationPossessionInfoView> m_possessionInfoView;

    Shared<AssetLoadController> m_assets;
    PageMode m_pageMode = PageMode::SwordList;
    // Starts equal to m_pageMode, so there is a valid page to return to before the first switch.
    PageMode m_previousPageMode = PageMode::SwordList;
    bool m_isInitialized = false;
};

}
