/*
 * Starts the record book and keeps its header, tabs and history in line with the content on show.
 * MorvekSceneStart requests the data, lets the contents initialize from it, loads the bundles and
 * shows the first tab. Later a press on a tab goes through onContentTabButtonPressed to the
 * content controller, whose End event comes back to onContentShown. Contents can ask for a switch
 * too, and it ends in the same place.
 */
#include "Scripts/Scenes/Organization/OrganizationScene.h"

#include "Scripts/Api/Repository/Castle/OrganizationApiRepository.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Scenes/Organization/AbstractOrganizationContent.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(OrganizationScene, m_contentController, m_view)
VIEW(OrganizationContentController)

void OrganizationScene::awake()
{
    AbstractScene::awake();
    answer(m_view->OnContentTabButtonPressedObservable(), &OrganizationScene::onContentTabButtonPressed);
    answer(m_contentController->OnSwitchContentEventObservable(), [this](const UIContentController::Switch& step) {
        if (step.event == UIContentController::SwitchContentEvent::End)
            onContentShown(TabType(step.after));
    });
    answer(MorvekEvents::OnItemReceivedObservable(), &OrganizationScene::onItemReceived);
}

Task<> OrganizationScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // Null if the scene was given no arguments or those of another kind; the book then opens on
    // the chart with nothing for its content.
    const auto* const given = dynamic_cast<Arguments*>(inArguments.Get());
    const TabType tab = given ? given->InitTab : TabType::Chart;
    const std::any contentArguments = given ? std::any(given->ContentArguments) : std::any();
    m_view->Header().InitializeHeader();
    updateOrientationLinks(tab);

    // The contents read this one reply while they initialize, so it has to be there before the
    // controller calls them.
    const auto shared = Make<OrganizationContentInitParam>(co_await OrganizationApiRepository::Index(token), m_view);
    co_await m_contentController->Initialize(shared, token);
    co_await bundleLoad(token);
    co_await WhenAll({m_contentController->SwitchContent(int(tab), contentArguments, true, token),
                      preInitializeSceneAnimation(token)});
    co_await showSceneAnimation(token);
    // Until here presses on the tabs are ignored.
    m_isInitialized = true;

    // No guide, or number 0, means that there is nothing to explain.
    if (const auto& guide = shared->IndexApiResponse.guide; guide && guide->guide_no != 0)
        co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::ORGANIZATION, guide->guide_no, token);
}

Task<> OrganizationScene::MorvekSceneExit(CancellationToken inToken)
{
    return m_contentController->Terminate(std::move(inToken));
}

Task<> OrganizationScene::onContentTabButtonPressed(int inTab, CancellationToken inToken)
{
    if (!m_isInitialized || TabType(inTab) == m_selectedContentTab)
        co_return;
    // Set before the switch is awaited, so another press on the same tab meanwhile ends at the
    // check above.
    m_selectedContentTab = TabType(inTab);
    updateOrientationLinks(m_selectedContentTab);
    co_await m_contentController->SwitchContent(inTab, false, inToken);
}

// Also after a switch that a content has asked for. Coming back from another scene shows it again.
void OrganizationScene::onContentShown(TabType inTab)
{
    // Skipped for the first switch, which would otherwise replace the arguments that the scene was
    // opened with, those for the content included.
    if (m_isInitialized)
        MorvekHistoryManager::UpdateArguments(Make<Arguments>(inTab));
    m_selectedContentTab = inTab;
    m_view->SwitchHeaderContent(inTab);
    m_view->SetSelectedContentTabWithoutNotify(inTab);
}

void OrganizationScene::updateOrientationLinks(TabType inTab) const
{
    using Links = LinkParams::Organization;
    // In the order of OrganizationTabType: Sword is 1 and gets Links::Swords. A value outside the
    // four gets an empty link, a negative one too, since the cast makes it very large.
    constexpr std::array LINKS {Links::OrganizationChart, Links::Swords, Links::Record, Links::Album};
    m_view->Header().OrientationButton().SetLink(size_t(inTab) < LINKS.size() ? std::string(LINKS[size_t(inTab)]) : "");
}

void OrganizationScene::onItemReceived() const
{
    // Loads the scene afresh, so that the counts are requested again, and returns to the tab that
    // was selected. Arguments for the content are not passed on.
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Organization,
                                                         Make<Arguments>(m_selectedContentTab), true);
}

}
