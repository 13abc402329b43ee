/*
 * Runs the screen on which expeditions are started, recalled and cut short. Start-up loads the
 * server's overview, gives it to the two lists, loads their assets and only then builds them; from
 * there on, handlers connected in connectViews drive everything. Each action follows one path: ask
 * the player, darken the screen, send the request, bring the overview and the phone notification
 * into line with the reply, play the scroll, and light up again. The handlers share m_overview and
 * m_currentField, and the latter is set when the field list announces a selection.
 */
#include "Scripts/Scenes/Conquest/ConquestScene.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/Repository/Sorties/ConquestApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Homecoming/ConquestResultPopup.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/AbstractOutingParty.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupController.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/Records/Sorties/ConquestApi.h"
#include "Scripts/Scenes/Conquest/ConquestEpisodeScrollView.h"
#include "Scripts/Scenes/Conquest/ConquestFieldView.h"
#include "Scripts/Scenes/Conquest/ConquestInfoView.h"
#include "Scripts/Scenes/Conquest/ConquestPartyManager.h"
#include "Scripts/System/Arguments/ShopCategoryType.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/FadeInScope.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/SceneFadeType.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemData.h"

namespace Morvek {

VIEW(ConquestScene, m_header, m_partyManager, m_episodeScrollview, m_fieldView, m_episodeFieldView, m_startGO,
     m_partyGO, m_cancelButton, m_completeButton, m_partySelectButton)

namespace {

namespace Terms = LocalizationKeys::SCENE::CONQUEST;
using Situation = ScrollEffectConstants::SituationType;

constexpr auto NOTICE = LocalNotificationManager::Category::EXPEDITION;
constexpr int PIGEON = ItemData::ID_EX_PIGEON_;
constexpr AbstractOutingParty::BurnoutTerms BURNOUT_TERMS {
    Terms::START_QUEST_POPUP_TITLE, Terms::START_QUEST_BURNOUT_BEFORE, Terms::START_QUEST_BURNOUT_BEFORE_WARNING,
    Terms::START_QUEST_BURNOUT, Terms::START_QUEST_BURNOUT_WARNING};

// Being a local of the coroutine, the lock holds until the fade has ended, not just until it has
// begun.
Task<> fade(SceneFadeType inType, CancellationToken inToken)
{
    const InputLock lock;
    co_await MorvekSceneManager::Instance()->Fade(inType, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
}

Task<> playScroll(PartyNumber inParty, Situation inSituation, CancellationToken inToken)
{
    return ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Expedition, inSituation,
                                             inParty.Place()),
        std::move(inToken));
}

// Undoes on the client what goes with a running expedition. The notification is cancelled under
// the same number, counted from one, that startProcess sent it with; if the two differed, the
// player would still be told of a party that is long back. The slot is completed only if there is
// one for the party.
void forgetExpedition(PartyNumber inParty)
{
    LocalNotificationManager::Cancel(NOTICE, inParty.FromOne());
    if (ConquestSituationManager::GetSlotData(inParty))
        ConquestSituationManager::Complete(inParty);
}

// The remaining time is part of the sentence, so cancelPopup asks for the text anew in each frame.
std::string recallQuestion(const PartyBaseData& inParty)
{
    return Format(Terms::POPUP_FORCING_RETURN_CONFIRM,
                  Format(Terms::POPUP_REMAINING_TIME, inParty.GetConquestRemainingTimeText()));
}

}

// ---- Opening.

Task<> ConquestScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    // The handlers are connected before the lists are filled, so a selection that a list announces
    // while it is being initialised already reaches them.
    connectViews();
    co_await preInitializeSceneAnimation(token);
    m_partyManager->InitializeData();
    co_await initializeSceneApi(token);
    // The lists need the overview before bundleLoad, which asks them which assets they want.
    m_episodeScrollview->UpdateResponseData(m_overview);
    m_fieldView->UpdateResponseData(m_overview);
    co_await bundleLoad(token);

    // The order of the two lists and the parties comes after loading, since what they show uses
    // the assets gathered in bundleLoad.
    m_fieldView->InitializeField();
    m_episodeScrollview->InitializeScrollview();
    co_await m_partyManager->InitializeParty(FIRST_PARTY, token);
    updateContents(ConquestContentEnum::Start);
    answer(MorvekEvents::OnItemReceivedObservable(), &ConquestScene::onUpdateFromMissionOrRecieveBox);
    co_await showSceneAnimation(token);
    if (m_guide)
        co_await MessageFoxManager::Instance()->PlayGuide(*m_guide, token);
}

void ConquestScene::connectViews()
{
    answer(m_episodeScrollview->OnPressSelectEpisodeObservable(), [this](const Shared<EpisodeItemData>& episode) {
        m_fieldView->UpdateEpisodeId(episode->EpisodeId, 0);
        m_episodeFieldView->UpdateEpisodeText(*episode);
    });
    answer(m_fieldView->OnPressSelectFieldObservable(), [this](const Shared<ConquestFieldItemData>& field) {
        // The field must be stored before the buttons are updated, because updateButtonAppearance
        // reads it without a check. Nothing else in this class sets it, so the actions behind the
        // buttons rely on a selection having been made.
        m_currentField = field;
        updateButtonAppearance();
        m_episodeFieldView->UpdateFieldText(*field);
    });
    // Time alone can change the buttons: once a party's time has passed, partyStillAway gives none
    // and recalling is no longer offered, though no new reply has come.
    answer(m_fieldView->UpdateRemainTimeObservable(), &ConquestScene::updateButtonAppearance);

    answer(m_partySelectButton, [this] {
        updateContents(ConquestContentEnum::Party);
        m_partyManager->OpenParty(m_currentField);
    });
    answer(m_partyManager->OnPressReturnButtonObservable(), [this] { updateContents(ConquestContentEnum::Start); });
    answer(m_partyManager->OnPressStartButtonObservable(), &ConquestScene::startProcess);
    answer(m_cancelButton, &ConquestScene::cancelPopup);
    answer(m_completeButton, &ConquestScene::completePopup);
    m_header->OrientationButton().SetLink(LinkParams::QuestTop::Conquest);
}

Task<> ConquestScene::initializeSceneApi(CancellationToken inToken)
{
    const ConquestApi reply = co_await ConquestApiRepository::Conquest(inToken);
    // The values are matched to the members of ConquestOverview by position, so this list must
    // keep their order of declaration. The whole overview is replaced, including the limited eras;
    // a caller that wants to keep a part has to save it first.
    m_overview = {reply.conquest->field_id, reply.limited_conquest, reply.season_reward_list, reply.conquest_summary};
    m_partyManager->InitializeSupplyResponse(reply.item);
    m_partyManager->InitializePresetResponse(reply.preset);
    // A number of 0 counts as no guide. A later reply without a guide leaves an earlier one in
    // place, but the guide is played only at the end of MorvekSceneStart.
    if (reply.guide && reply.guide->guide_no != 0)
        m_guide = reply.guide;
}

Task<> ConquestScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    // All three views add to one list, so that a single load covers them before the base class
    // does its own part.
    m_partyManager->SetAssetLoad(assets);
    m_episodeScrollview->SetAssetLoad(assets);
    m_fieldView->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

Task<> ConquestScene::onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken)
{
    if (!AbstractParty::ConcernsParties(inItemTypeFlags))
        co_return;
    // Held through the reload, so that no action starts from an overview that is about to be
    // replaced.
    const InputLock lock;
    // A copy, not a reference, is needed: initializeSceneApi overwrites the whole overview, and
    // the old eras are put back afterwards. The two lists are not given the new overview here, so
    // without this the scene and its lists would differ about which limited eras exist.
    const auto shownEras = m_overview.Limited; // the lists keep them, whatever has begun or ended at midnight
    co_await initializeSceneApi(inToken);
    m_overview.Limited = shownEras;
    m_partyManager->UpdateScene();
}

// ---- What is shown.

void ConquestScene::updateContents(ConquestContentEnum inContent)
{
    const bool isStart = inContent == ConquestContentEnum::Start;
    m_startGO->SetActive(isStart);
    m_partyGO->SetActive(!isStart);
    m_header->SetSimpleText("");
    m_header->SetStyle(isStart ? MorvekHeader::ViewTypeEnum::Main : MorvekHeader::ViewTypeEnum::Simple);
}

void ConquestScene::updateButtonAppearance()
{
    // Three cases follow. With no party there and the field unlocked, the party button works and
    // the other two are hidden. With a party still under way, the party button is dead and the
    // other two work. With a party whose time has passed, or a locked field without a party, the
    // other two are visible but dead, since partyStillAway gives none.
    const bool isFree = !m_overview.PartyAt(m_currentField->FieldId) && m_currentField->IsUnlocked;
    m_partySelectButton->SetInteractable(isFree);
    for (const Ref<Button>& button : {m_cancelButton, m_completeButton}) {
        button->GetGameObject().SetActive(!isFree);
        button->SetInteractable(bool(partyStillAway()));
    }
}

Shared<PartyBaseData> ConquestScene::partyStillAway() const
{
    // The party is looked up afresh on each call, so the answer follows both the latest
    // expeditions and the clock; callers should ask again after waiting for the player.
    const Shared<PartyBaseData> party = m_overview.PartyAt(m_currentField->FieldId);
    return party && !party->IsConquestStatusComplete() ? party : nullptr;
}

void ConquestScene::showExpeditions(const OrderedMap<int, ConquestOverview::Summary>& inExpeditions)
{
    // The overview is changed first because the field list is given all of it, and only then is
    // the list told to refresh for the selected destination. Callers that also change other parts
    // of the overview should do so before calling this.
    m_overview.Expeditions = inExpeditions;
    m_fieldView->UpdateResponseData(m_overview);
    m_fieldView->UpdateSummaryResponse(m_currentField->FieldId);
}

// ---- Setting out.

Task<> ConquestScene::startProcess(PartyPlace inParty, CancellationToken inToken)
{
    // A refusal ends here, before the screen darkens or anything is sent.
    if (!co_await AbstractOutingParty::AskAboutBurnout(inParty, BURNOUT_TERMS, inToken))
        co_return;
    // Created before the screen goes dark and destroyed when the coroutine ends, also when the
    // request throws.
    const FadeInScope light(inToken);
    co_await fade(SceneFadeType::OutToLoading, inToken);
    const ConquestStartApi reply = co_await ConquestApiRepository::Start(m_currentField->FieldId, inParty, inToken);
    showExpeditions(reply.conquest_summary);

    const PlayerData& player = PlayerData::Current();
    // The finish time is read after the reply, because value() throws for a party without one.
    // Both times are the server's, so a wrong clock on the device does not shift the notice: a
    // finish at 12:30:00 with server time 12:00:00 gives 1800 seconds. The cast drops fractions of
    // a second.
    const auto delay = player.SwordPartyData->GetParty(inParty).FinishedAt.value() - player.ServerTime;
    LocalNotificationManager::Send(NOTICE, int(std::chrono::duration_cast<std::chrono::seconds>(delay).count()),
                                   inParty.Number().FromOne());

    // The content is switched while the screen is still dark, so the party page is not seen giving
    // way.
    updateContents(ConquestContentEnum::Start);
    MorvekHistoryManager::ClearAction();
    co_await playScroll(inParty.Number(), Situation::Start, inToken);
    co_await fade(SceneFadeType::In, inToken);
}

// ---- Recalling.

Task<> ConquestScene::cancelPopup(CancellationToken inToken)
{
    // The time may have run out between the last update of the buttons and the press.
    const Shared<PartyBaseData> party = partyStillAway();
    if (!party)
        co_return;
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(
        Terms::CANCEL, recallQuestion(*party), CommonPopupType::YesNo, inToken);
    // The flag is owned jointly by this coroutine and the handler. A plain local captured by
    // reference would dangle if the handler outlived the coroutine, for example after the early
    // return below.
    const auto isConfirmed = std::make_shared<bool>(false);
    answer(dialog->OnConfirmedObservable(), [isConfirmed] { *isConfirmed = true; });

    // Runs once per frame for as long as the dialog can be operated, to keep the remaining time
    // current. If the party's time passes meanwhile, there is nothing left to recall: yes and no
    // give way to the single button, and the return skips the request even if yes was pressed in
    // that same moment.
    while (dialog->IsControllable) {
        dialog->UpdateMainText(recallQuestion(*party));
        if (party->IsConquestStatusComplete()) {
            dialog->ChangeButtonActive(CommonPopupButtonType::Yes, false);
            dialog->ChangeButtonActive(CommonPopupButtonType::No, false);
            dialog->ChangeButtonActive(CommonPopupButtonType::Single, true);
            co_return;
        }
        co_await NextFrame(inToken);
    }
    // Closing the dialog in any other way leaves the flag false and the party on its way.
    if (*isConfirmed)
        co_await cancelConquest(party->Number(), inToken);
}

Task<> ConquestScene::cancelConquest(PartyNumber inParty, CancellationToken inToken)
{
    const BgmVolumeChangeScope quiet(inToken);
    const FadeInScope light(inToken);
    co_await fade(SceneFadeType::OutToLoading, inToken);
    const ConquestCancelApi reply = co_await ConquestApiRepository::Cancel(inParty, inToken);
    // Only after the server has accepted the recall: if the request throws, the notification and
    // the slot stay, as the party is still away.
    forgetExpedition(inParty);
    showExpeditions(reply.conquest_summary);

    co_await playScroll(inParty, Situation::Finish, inToken);
    // The swords and parties of the reply are taken over once the scroll has played, but before
    // the result is shown.
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword);
    co_await ConquestResultPopup::Show(Make<ConquestResultPopupArguments>(reply), inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

// ---- Coming back early.

Task<> ConquestScene::completePopup(CancellationToken inToken)
{
    namespace Common = LocalizationKeys::COMMON::TEXT;
    // A copy taken before the player is asked. It serves for the texts and the first check; the
    // stock is checked again after the answer.
    const UserItemData pigeons = UserItemDataManager::GetItem(PIGEON);
    if (pigeons.Num < 1) {
        co_await GoToShopPopup::Open(Make<GoToShopPopupArguments>(Common::USEFUL_TOOL_NOT_ENOUGH.Text(),
                                                                  Format(Terms::POPUP_SHOP_OPEN, pigeons.ItemName()),
                                                                  ShopCategoryType::Normal,
                                                                  NormalShopCategoryType::Order),
                                     inToken);
        // Nothing goes on from the shop offer: even after buying a pigeon, the player has to press
        // the button again.
        co_return;
    }
    const bool isConfirmed = co_await ItemUsePopup::Ask(
        Make<ItemUsePopupArguments>(Common::USE_ITEM_TITLE.Text(),
                                    Format(Terms::POPUP_SKY_ROCKET_CONFIRM, pigeons.ItemName()),
                                    BeforeAfterAmountData(pigeons.Num, 1, false, ""), false),
        inToken);
    // Looked up after the question rather than before, since the party's time can pass while the
    // popup is open. A pigeon is spent only if the player agreed, the party is still away and a
    // pigeon is still in stock.
    const Shared<PartyBaseData> party = partyStillAway();
    if (isConfirmed && party && UserItemDataManager::CheckHasItem(PIGEON))
        co_await skyrocketProcess(party->Number(), inToken);
}

Task<> ConquestScene::skyrocketProcess(PartyNumber inParty, CancellationToken inToken)
{
    const BgmVolumeChangeScope quiet(inToken);
    const FadeInScope light(inToken);
    co_await fade(SceneFadeType::OutToLoading, inToken);
    const ConquestSkyrocketApi reply = co_await ConquestApiRepository::Skyrocket(inParty, inToken);
    forgetExpedition(inParty);
    // With 3 pigeons, the count goes to 0 and then to the 2 that the reply names; with the last
    // one used and the reply silent, it stays 0. Swapping the two lines would wipe out the count
    // from the reply.
    UserItemDataManager::SetItemNum(PIGEON, 0); // a reply may leave out what has run out
    UserItemDataManager::SetItemNums(reply.item);

    // These are set before showExpeditions, which passes the whole overview on to the field list.
    // The limited eras are not touched here; updateLimitedFields sees to them.
    m_overview.LastOpenField = reply.conquest->field_id;
    m_overview.SeasonRewards = reply.season_reward_list;
    m_episodeScrollview->UpdateResponseData(m_overview);
    showExpeditions(reply.conquest_summary);

    co_await playScroll(inParty, Situation::Finish, inToken);
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword);
    co_await ConquestResultPopup::Show(Make<ConquestResultPopupArguments>(reply), inToken);
    // The resources are raised after the result popup has been closed, not while it is still
    // announcing them.
    PlayerData::Current().UpdateResourceNum(*reply.resource);
    // A second request is made just for a limited destination, still in the dark, so the lists
    // change before the player sees them again.
    if (m_currentField->IsLimited)
        co_await updateLimitedFields(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
}

// The reply to a pigeon tells how far only the usual destinations are open.
Task<> ConquestScene::updateLimitedFields(CancellationToken inToken)
{
    const ConquestApi reply = co_await ConquestApiRepository::Conquest(inToken);
    // Returning here keeps the limited eras that the lists already show, instead of emptying them
    // under the player's selection. Otherwise just the limited eras and the expeditions are taken
    // from this reply; the rest was already set from the pigeon's.
    if (reply.limited_conquest.IsEmpty())
        co_return; // their days are over
    m_overview.Limited = reply.limited_conquest;
    m_episodeScrollview->UpdateResponseData(m_overview);
    showExpeditions(reply.conquest_summary);
}

}
