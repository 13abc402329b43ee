/*
 * Runs the swords tab of the record book with its three pages: the sword list, the choice of a
 * secretary and the change of equipment. The first onActive builds them all in initializeView.
 * After that showPage makes each change of page and moves m_pageMode, the visible objects, the
 * title and the back action together, while m_previousPageMode tells where the back button leads.
 * What the rows ask for arrives through the handlers set in connectButtons. Leaving the tab
 * returns it to the list.
 */
#include "Scripts/Scenes/Organization/Sword/OrganizationSword.h"

#include "Engine/Core/Finally.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Homecoming/TrainingJourney.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContent.h"
#include "Scripts/Common/Party/Selection/ScrollviewSelectSword.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Swords/SwordApi.h"
#include "Scripts/Scenes/Organization/OrganizationPossessionInfoView.h"
#include "Scripts/Scenes/Organization/Sword/OrganizationSwordScrollView.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(OrganizationSword, m_canvasGroup, m_organizationSwordScrollView, m_secretaryScrollView, m_changeEquipmentContent,
     m_backButtonGO, m_changeSecretaryButton, m_secretaryNameText, m_possessionInfoView)

namespace PartyTerms = LocalizationKeys::COMMON::PARTY;

OrganizationSword::OrganizationSword() : m_assets(Make<AssetLoadController>()) { }
OrganizationSword::~OrganizationSword() = default;

Task<> OrganizationSword::onInitialize(CancellationToken)
{
    // The lists are not built yet: their assets are loaded when the tab is first shown.
    m_assets->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    return {};
}

Task<> OrganizationSword::onActive(std::any inParam, CancellationToken inToken)
{
    if (!m_isInitialized)
        co_await initializeView(inToken);
    const auto* const arguments = contentArguments<ContentArguments>(inParam);
    // Without arguments, or with another page type, the sword list opens.
    arguments && arguments->PageType == SwordTabPageType::Secretary ? activateSecretaryPage() : activateSwordListPage();
}

Task<> OrganizationSword::onInactive(CancellationToken)
{
    // Closes the equipment if it was open and clears the back action, so that neither outlasts the
    // visit. Before the views are initialized there is no list that could be updated.
    if (m_isInitialized)
        activateSwordListPage();
    return {};
}

Task<> OrganizationSword::onTerminate(CancellationToken)
{
    m_assets->Dispose();
    return {};
}

// The lists measure themselves only while they are active, so they are, unseen. After a failure the next showing tries
// again.
Task<> OrganizationSword::initializeView(CancellationToken inToken)
{
    // Stays until the coroutine ends, on success or failure. As reveal is declared later it is
    // destroyed earlier, so the page is in its final state when the spinner goes.
    const RequestSpinner spinner;
    GetGameObject().SetActive(true);
    m_canvasGroup->SetAlpha(0);
    // Runs on every way out, an exception included. The component may have been destroyed while
    // the load was awaited, hence the test of self. The object stays active only if the set-up got
    // to its end.
    const Finally reveal([self = Ref(this)] {
        if (!self)
            return;
        self->m_canvasGroup->SetAlpha(1);
        self->GetGameObject().SetActive(self->m_isInitialized);
    });

    // The three parts add their assets to one list, which is registered and loaded in a single go.
    // Each gets its data before it is asked for assets, and the sword list gets the reply's sword
    // part before that.
    std::vector<Asset> assets;
    m_secretaryScrollView->OpenSecretaryTypeFromOrganizationChart();
    m_secretaryScrollView->InitializeData();
    m_secretaryScrollView->SetAssetLoad(assets);
    m_organizationSwordScrollView->SetupExtendData(*indexApiResponse().sword);
    m_organizationSwordScrollView->InitializeData();
    m_organizationSwordScrollView->SetAssetLoad(assets);
    m_changeEquipmentContent->InitializeData();
    m_changeEquipmentContent->SetAssetLoad(assets);
    m_assets->Register(assets);
    co_await m_assets->Load(inToken);

    // The views are built only when the load is through, and while the object is still active,
    // which they need to measure themselves.
    m_changeEquipmentContent->InitializeChangeEquipment();
    m_secretaryScrollView->InitializeScrollview();
    m_organizationSwordScrollView->InitializeScrollview();
    const auto& available = *indexApiResponse().chart->available;
    // The braces leave Unit empty, so the row keeps the unit text that it has.
    m_possessionInfoView->SetInfoText({available.sword_num, available.sword_max});
    setSecretaryText();
    connectButtons();
    // Set last, so a failed load leaves it false and the next onActive starts over. Such a failure
    // comes before connectButtons, and so the handlers are not connected a second time.
    m_isInitialized = true;
}

void OrganizationSword::connectButtons()
{
    answer(m_changeSecretaryButton, &OrganizationSword::activateSecretaryPage);
    answer(m_secretaryScrollView->OnPressSecretaryButtonObservable(), &OrganizationSword::changeSecretary);
    // Both lists lead to one handler, which learns from m_pageMode which of them it was.
    answer(m_secretaryScrollView->OnPressEquipmentButtonObservable().Merge(
               m_organizationSwordScrollView->OnPressEquipmentButtonObservable()),
           &OrganizationSword::openEquipment);
    answer(m_organizationSwordScrollView->StartLeaveObservable(),
           [](const SwordPtr& sword, CancellationToken token) { return startLeave(sword, token); });
    answer(m_organizationSwordScrollView->BackFromLeaveObservable(), &OrganizationSword::backFromLeave);
}

void OrganizationSword::setSecretaryText() const
{
    const PlayerData& player = PlayerData::Current();
    // The secretary must be among the player's swords, since the result of the search is used at
    // once.
    m_secretaryNameText->SetText(player.SwordPartyData->GetSwordBySerialId(player.secretary_serial_id)->Name);
}

// ---- Pages.

void OrganizationSword::activateSwordListPage()
{
    showPage(PageMode::SwordList, LocalizationKeys::SCENE::ORGANIZATION::TITLE_SWORD);
    // Comes after showPage, which has made the list active, and picks up what was changed on the
    // other pages.
    m_organizationSwordScrollView->UpdateScrollview();
}

void OrganizationSword::activateSecretaryPage()
{
    // Needed when coming back from the equipment, too: m_previousPageMode is then still Secretary,
    // and the back button would lead to this same page again and never to the list.
    m_previousPageMode = PageMode::SwordList;
    showPage(PageMode::Secretary, PartyTerms::TITLE_SECRETARY);
}

Task<> OrganizationSword::openEquipment(SwordPtr inSword, CancellationToken inToken)
{
    const InputLock lock;
    // Awaited while the old page is still shown. If it throws, the page, the title and the way
    // back are unchanged.
    co_await m_changeEquipmentContent->ShowChangeEquipment(inSword, PartySlot::NONE, true, inToken);
    // Has to be read before showPage overwrites m_pageMode. Opened from the secretary page, the
    // equipment leads back there, otherwise to the list.
    m_previousPageMode = m_pageMode;
    showPage(PageMode::Equipment, LocalizationKeys::COMMON::EQUIPMENT::CHANGE_EQUIP_TITLE_1);
}

void OrganizationSword::showPage(PageMode inPage, const std::string& inTitle)
{
    // The exchange sets the new page and yields the old one, so the equipment is hidden only when
    // it is really being left.
    if (std::exchange(m_pageMode, inPage) == PageMode::Equipment && inPage != PageMode::Equipment)
        m_changeEquipmentContent->HideChangeEquipment();
    m_organizationSwordScrollView->GetGameObject().SetActive(inPage == PageMode::SwordList);
    m_secretaryScrollView->GetGameObject().SetActive(inPage == PageMode::Secretary);
    m_changeEquipmentContent->GetGameObject().SetActive(inPage == PageMode::Equipment);
    m_backButtonGO->SetActive(inPage != PageMode::SwordList);
    sceneView().Header().SetSimpleText(inTitle);

    // Cleared at each change, so that back actions do not pile up. The list pushes none, as there
    // is no page behind it.
    MorvekHistoryManager::ClearAction();
    if (inPage != PageMode::SwordList)
        MorvekHistoryManager::PushAction([self = Ref(this)] { self->onBackButtonClicked(); });
}

void OrganizationSword::onBackButtonClicked()
{
    m_previousPageMode == PageMode::Secretary ? activateSecretaryPage() : activateSwordListPage();
}

// ---- What the rows ask for.

Task<> OrganizationSword::changeSecretary(SwordPtr inSword, CancellationToken inToken)
{
    {
        // The inner block releases the input before the message below, which the player has to be
        // able to close.
        const InputLock lock;
        co_await PartyApiRepository::ChangeSecretary(inSword->SerialId, inToken);
        co_await MorvekSoundManager::LoadAndPlayBgmByCurrentScene(inToken); // it may be the secretary's own
        // Reached only after the request has succeeded; if it throws, the list and the name stay
        // as they were.
        m_secretaryScrollView->UpdateScrollview();
        setSecretaryText();
    }
    LocalNotificationManager::ChangeAll();
    co_await CommonPopupManager::Instance()->Tell(
        PartyTerms::TITLE_SECRETARY, StringExtensions::ToFormat(PartyTerms::POPUP_SECRETARY, inSword->Name), inToken);
}

Task<> OrganizationSword::startLeave(SwordPtr inSword, CancellationToken inToken)
{
    // LeaveStart is not handed the sword, so it has to be set here first.
    KiwameManager::SetLeaveData(inSword->SwordId, inSword->SerialId);
    return TrainingJourney::LeaveStart(0, std::move(inToken));
}

void OrganizationSword::backFromLeave(const SwordPtr& inSword) const
{
    // Captures nothing of this component, so it does not depend on it when the popup calls it. The
    // scene starts anew on this tab and requests the book again.
    const auto reload = [] {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(
            MorvekScene::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Sword), true);
    };
    // This handler receives no token, so the popup is bound to the life of the component.
    TrainingJourney::OpenReturnConfirmPopup(inSword->SerialId, {}, reload, DestroyToken());
}

}
