/*
 * Runs the profile page: the buttons are bound once, the data and portraits are loaded on the
 * first showing, and the secretary and the icons are refreshed on each showing. The handlers bound
 * in onInitialize read m_data only when pressed, since it is empty until onFirstActive. An edit
 * goes from openInputPopup through checkNgWord to one of three send functions. These write to
 * m_data only after the server has taken the text, and the view is then redrawn from m_data.
 */
#include "Scripts/Scenes/Organization/Chart/OrganizationChart.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Api/Repository/Castle/OrganizationApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/Clipboard.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/InputField/InputFieldNgWordPopup.h"
#include "Scripts/Popups/InputField/InputFieldPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Scenes/Organization/Chart/OrganizationChartView.h"
#include "Scripts/Scenes/Organization/Sword/OrganizationSword.h"
#include "Scripts/Scenes/Party/PartySceneArguments.h"
#include "Scripts/Scenes/Possession/PossessionPopup.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(OrganizationChart, m_view, m_homeButton, m_partyButton, m_forgeButton, m_repairButton, m_artifactButton,
     m_itemsButton, m_userNameButton, m_castleNameButton, m_messageButton, m_uidCopyButton, m_uidHideToggle)

namespace {

namespace Terms = LocalizationKeys::SCENE::ORGANIZATION;
using Repository = OrganizationApiRepository;

}

// The loader exists from the start, so onDestroy can dispose of it even if the page was never
// shown. It can't load before onFirstActive has initialized it.
OrganizationChart::OrganizationChart() : m_pictures(Make<AssetLoadController>()) { }
// Defined here, where the types that the header only declares are complete.
OrganizationChart::~OrganizationChart() = default;

Task<> OrganizationChart::onInitialize(CancellationToken)
{
    bindWaysOut();
    // The data is read at the press and not at binding, so a second edit starts from the name and
    // count that the first one left.
    answer(m_userNameButton, [this](CancellationToken token) {
        return openInputPopup(InputType::UserName, m_data->UserNameData, token);
    });
    answer(m_castleNameButton, [this](CancellationToken token) {
        return openInputPopup(InputType::CastleName, m_data->CastleNameData, token);
    });
    // The introduction has no change count in the data, so a NameData is made on the spot that
    // always allows the change.
    answer(m_messageButton, [this](CancellationToken token) {
        return openInputPopup(InputType::Introduction, {m_data->PracticeMessage, true}, token);
    });
    answer(m_uidCopyButton, &OrganizationChart::copyUid);
    answer(m_uidHideToggle->Changed(), [this](bool isOn) {
        // Stored at each change and read back in onFirstActive, so the choice outlasts the page.
        SaveUtill::SetBoolean(PlayerPrefsKeyData::ORGANIZATION_UID_SHOW_HIDE, isOn);
        showUid();
    });
    // The settings can be opened over this page, so the icon has to follow while the page is
    // showing.
    answer(SettingsPopupManager::Instance()->OnVisibleFirstSwordChangedObservable(),
           [this] { m_view->ShowHideFirstSwordIcon(PlayerData::Current().IsVisibleFirstSword); });
    return {};
}

void OrganizationChart::bindWaysOut()
{
    // Makes a handler that carries its party by value, since this function is long over when a
    // button is pressed.
    const auto toParty = [](PartyPlace party) {
        return [party] { goTo(MorvekScene::Party, Make<PartySceneArguments>(party)); };
    };
    answer(m_partyButton, toParty(FIRST_PARTY));
    // The party is settled while binding: the first icon gets PartyPlace(0), the second
    // PartyPlace(1). The view must therefore list its icons in the order of the parties.
    for (int index = 0; const Ref<OrganizationLeaderIconView>& leader : m_view->LeaderIcons())
        answer(leader->GetButton(), toParty(PartyPlace(index++)));
    for (const auto& [button, scene] : {std::pair(m_homeButton, MorvekScene::Home),
                                        {m_forgeButton, MorvekScene::Forge},
                                        {m_repairButton, MorvekScene::Repair}})
        answer(button, [scene] { goTo(scene, {}); });
    // Kept apart from the scenes above because it may be closed to the player and then answers
    // with a popup.
    answer(m_artifactButton, [](CancellationToken token) { return goToArtifact(token); });
    // Stays within this scene and opens the swords' tab on the page where a secretary is chosen.
    answer(m_view->SecretaryIcon().GetButton(), [this] {
        const Shared<OrganizationSceneArguments::AbstractContentArguments> page =
            Make<OrganizationSword::ContentArguments>(OrganizationSword::SwordTabPageType::Secretary);
        switchContent(int(OrganizationTabType::Sword), page, false);
    });
    answer(m_itemsButton, [] {
        PopupManager::Instance()->Create(PopupInfoConstants::Possession::POSSESSION,
                                         Make<PossessionPopup::Arguments>(CategoryType::Other, ItemData::ID_OVAL_L));
    });
}

Task<> OrganizationChart::onFirstActive(CancellationToken inToken)
{
    // Has to precede the registering below. The portraits are registered one by one and then
    // loaded together by a single awaited Load.
    m_pictures->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    // The reference points into m_data, so it sees the same object that later edits change.
    const OrganizationChartData& data = m_data.emplace(indexApiResponse());

    AssetLoadControllerExtension::RegisterPortraitSwordIconBgAtlas(*m_pictures);
    for (const OrganizationChartData::SwordIconData& leader : data.LeaderData)
        registerPortrait(leader);
    registerPortrait(data.FirstSwordData);
    registerPortrait(data.SecretaryData);
    co_await m_pictures->Load(inToken);

    m_view->Initialize(data);
    // Set without notifying, as the handler would only save the value just read. That is why
    // showUid is called by hand.
    m_uidHideToggle->SetOnWithoutNotify(SaveUtill::GetBoolean(PlayerPrefsKeyData::ORGANIZATION_UID_SHOW_HIDE, false));
    showUid();
    m_view->ShowHideFirstSwordIcon(PlayerData::Current().IsVisibleFirstSword);
}

// The secretary may have changed on the swords' tab.
Task<> OrganizationChart::onActive(std::any, CancellationToken inToken)
{
    // Compares portrait ids and not serial ids, so a change to another copy of the same sword
    // loads nothing.
    const int shownId = m_data->SecretaryData.Id;
    m_data->UpdateSecretaryData(PlayerData::Current().secretary_serial_id);
    if (m_data->SecretaryData.Id != shownId) {
        registerPortrait(m_data->SecretaryData);
        co_await m_pictures->Load(inToken);
    }
    // Comes after the loading, because the icons take their sprites from m_pictures.
    m_view->SetSwordIcons(*m_data, *m_pictures);
    sceneView().Header().SetSimpleText(Terms::TITLE_CHART);
}

void OrganizationChart::onDestroy()
{
    m_pictures->Dispose();
    AbstractOrganizationContent::onDestroy();
}

void OrganizationChart::registerPortrait(const OrganizationChartData::SwordIconData& inIcon) const
{
    // Ids of zero or below stand for no sword and have no face to load.
    if (inIcon.Id > 0)
        AssetLoadControllerExtension::RegisterPortraitSwordIconFaceSprite(*m_pictures, inIcon.Id);
}

// Depends on both the id and the toggle, so a change to either needs this call.
void OrganizationChart::showUid() const { m_view->SetUid(m_data->UserId, m_uidHideToggle->IsOn()); }

Task<> OrganizationChart::copyUid(CancellationToken inToken) const
{
    // Copies the whole id, whatever the hide toggle says.
    Clipboard::Set(m_data->UserId);
    return CommonPopupManager::Instance()->Tell(Terms::COPY, Terms::COPY_COMPLETED, std::move(inToken));
}

void OrganizationChart::goTo(MorvekScene inScene, Shared<SceneArguments> inArguments)
{
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(inScene, std::move(inArguments), true);
}

Task<> OrganizationChart::goToArtifact(CancellationToken inToken)
{
    using namespace LocalizationKeys::POPUP::GLOBALMENU;
    // The popup's task is returned for the caller to await. The other way out has nothing to wait
    // for, as the scene change is merely started.
    if (!PlayerData::Current().IsArtifactOpen)
        return CommonPopupManager::Instance()->Tell(POPUP_ARTIFACT_TITLE, POPUP_ARTIFACT_TEXT, std::move(inToken));
    goTo(MorvekScene::Artifact, {});
    return {};
}

// Ends as soon as the popup is up, not when a text has been decided on. What follows is left to
// the handler bound here.
Task<> OrganizationChart::openInputPopup(InputType inType, OrganizationChartData::NameData inPresent,
                                         CancellationToken inToken)
{
    const Ref<InputFieldPopup> popup = co_await InputFieldPopupOpener::Create(inPresent.Name, inPresent.ChangeCount,
                                                                              inPresent.IsChange, inType, inToken);
    // Takes inType by value because this coroutine's frame may be gone by the time the player
    // decides.
    answer(popup->DecideButtonObservable(), [this, inType](const std::string& text, CancellationToken token) {
        return checkNgWord(text, inType, token);
    });
}

Task<> OrganizationChart::checkNgWord(std::string inText, InputType inType, CancellationToken inToken)
{
    // Held to the end, so a second press can't send the text again while a request is under way or
    // the refusal is being opened.
    const InputLock lock;
    // A type that is neither of the two names is treated as the introduction.
    const auto send = inType == InputType::UserName ? &OrganizationChart::sendEditUserName
        : inType == InputType::CastleName           ? &OrganizationChart::sendEditCastleName
                                                    : &OrganizationChart::sendEditIntroduction;
    if (co_await (this->*send)(inText, inToken))
        m_view->SetWrittenTexts(*m_data);
    else
        co_await PopupManager::Instance()->Create(PopupInfoConstants::InputField::INPUT_FIELD_NG_WORD_POPUP, inToken);
}

// Two requests: the name is checked first, and a forbidden one returns before anything is edited.
Task<bool> OrganizationChart::sendEditUserName(std::string inText, CancellationToken inToken)
{
    if ((co_await Repository::CheckName(inText, inToken)).is_ngword)
        co_return false;
    const OrganizationEditNameApi reply = co_await Repository::EditName(inText, inToken);
    // Joins the text as typed with the server's new permission and count, so the next popup opens
    // with current limits without another index request.
    m_data->UserNameData = {inText, reply.is_change, reply.count};
    co_return true;
}

// The same two steps as for the user's name, with the castle's own requests and data.
Task<bool> OrganizationChart::sendEditCastleName(std::string inText, CancellationToken inToken)
{
    if ((co_await Repository::CheckCastleName(inText, inToken)).is_ngword)
        co_return false;
    const OrganizationEditCastleNameApi reply = co_await Repository::EditCastleName(inText, inToken);
    m_data->CastleNameData = {inText, reply.is_change, reply.count};
    co_return true;
}

// One request both checks and saves here, so the refusal comes from the edit itself and the old
// message stays in m_data.
Task<bool> OrganizationChart::sendEditIntroduction(std::string inText, CancellationToken inToken)
{
    if ((co_await Repository::EditIntroduction(inText, inToken)).is_ngword)
        co_return false;
    m_data->PracticeMessage = inText;
    co_return true;
}

}
