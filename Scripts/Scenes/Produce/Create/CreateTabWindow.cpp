/*
 * Runs one or ten production attempts from a dialled recipe and keeps the tab's buttons, item
 * picture and recipe lock in step with the picker. SetAssetLoad names the voices to load, and
 * Initialize then binds the picker, the item choice and both buttons. A press passes the room
 * check first, and then goes to the server, to the view's animation and last to the shared
 * ProduceEquipData. Single attempts send no item, while ten attempts may. The recipe is saved once
 * the server has replied, except in the tutorial, where no attempt is sent.
 */
#include "Scripts/Scenes/Produce/Create/CreateTabWindow.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Swords/ProduceApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Recipes/BillUse.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/Exchange/ExchangeConfirmPopup.h"
#include "Scripts/Scenes/Produce/Create/CreateTabWindowView.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(CreateTabWindow, m_createTabWindowView, m_numberPickerFrame, m_dial, m_produceBillUse, m_billImage, m_createButton,
     m_multipleButton)

namespace {

using namespace LocalizationKeys::SCENE::PRODUCE;
// One count serves the room check and the price check, so the two can't drift apart.
constexpr int TEN = ProduceEquipData::CREATE_MULTIPLE_COUNT;

// Holds until the EquipForge step counts as completed. It decides both the picker's use count and
// which path a single press takes.
bool isInTutorial() { return !Tutorial::IsCompletedTo(Tutorial::Step::EquipForge); }

Task<> tellNoRoom(CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(CREATE_POPUP_CHARA_OVER_TITLE, CREATE_POPUP_CHARA_OVER,
                                                std::move(inToken));
}

}

// The clips are filled in later through the members passed here, so this object has to outlive the
// loading.
void CreateTabWindow::SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inBillIds)
{
    m_produceBillUse->SetAssetLoad(ioAssetList, inBillIds);
    const PlayerData& player = PlayerData::Current();
    // Without this release the failure list stays empty, and speak(false) then says nothing.
    if (FalroLevelData::IsFreed(player.secretary_special_voice_status, FalroLevelData::PRODUCE_ERROR)) {
        // Each path gets a slot of its own in the list, and the asset is built on a reference to
        // that slot. Growing a deque at its end leaves references to earlier elements valid, which
        // a vector would not.
        for (const std::string& path : VoicePathUtil::GetVoicePathList(VoicePathUtil::FALRO_LEVEL, player.secretary,
                                                                       VoiceCategory::FALRO_PRODUCE_ERROR))
            ioAssetList.emplace_back(path, m_falroEquipErrorVoiceList.emplace_back());
    }
    ioAssetList.emplace_back(
        VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::PRODUCE, VoiceCategory::CREATE_EQUIP_COMPLETE, 1),
        m_successVoiceClip);
}

// Has to run before the tab is shown or refreshed, because the lock and both attempts read the
// data and the item list kept here.
void CreateTabWindow::Initialize(Shared<ProduceEquipData> inData, std::vector<int> inFixedResourceBillIds)
{
    m_produceEquipData = std::move(inData);
    m_fixedResourceBillList = std::move(inFixedResourceBillIds);
    m_numberPickerFrame->Initialize(NumberPickerConstants::RESOURCE_PRODUCE_NUM_MAX, *m_dial);
    m_produceBillUse->Initialize();

    answer(m_createButton, &CreateTabWindow::onPressCreate);
    answer(m_multipleButton, &CreateTabWindow::onPressMultiple);
    answer(m_numberPickerFrame->OnUpdateNumberObservable(), &CreateTabWindow::updateButtons);
    // An empty picture hides the image. The lock is worked out again here because a new picture
    // means that another item, or none, is chosen.
    answer(m_produceBillUse->SelectCheckBillImageObservable(), [this](const Ref<Sprite>& picture) {
        m_billImage->GetGameObject().SetActive(bool(picture));
        m_billImage->SetSprite(picture);
        applyBillLock();
    });
}

// Puts the picker back to its starting state. The use count is set before the reset, and the
// buttons are judged last, on the amounts that result. In the tutorial the use count is 0, as that
// attempt sends no resources to the server.
void CreateTabWindow::ChangeTab() const
{
    m_numberPickerFrame->SetUseCount(isInTutorial() ? 0 : 1);
    m_numberPickerFrame->ResetCount();
    applyBillLock();
    updateButtons();
}

void CreateTabWindow::UpdateContent() const
{
    // The item counts are renewed first, so that the lock and the buttons are judged on the new
    // state.
    m_produceBillUse->UpdateNum();
    ChangeTab();
}

void CreateTabWindow::updateButtons() const
{
    // The single button asks for the least recipe, not the dialled one, so turning the dial
    // doesn't change its answer. The button for ten asks for the dialled recipe ten times over.
    m_createButton->SetInteractable(m_numberPickerFrame->CanPay(NumberPickerFrame::LEAST_RECIPE, 1));
    m_multipleButton->SetInteractable(m_numberPickerFrame->CanPay(m_numberPickerFrame->GetRecipe(), TEN));
}

void CreateTabWindow::applyBillLock() const
{
    // The picker is locked while the chosen item is among those that need no more than the least
    // amounts. Any other choice unlocks it again.
    m_numberPickerFrame->SetLocked(Contains(m_fixedResourceBillList, m_produceBillUse->GetUseBillId()));
}

// Success has one line, while failures go through their list in order. With three voices, the
// counts 0, 1, 2, 3 pick the voices 0, 1, 2, 0. The check for an empty list also keeps the
// remainder from dividing by zero. The count goes up only when a failure voice is played.
void CreateTabWindow::speak(bool inIsSuccess)
{
    if (inIsSuccess)
        MorvekSoundManager::PlayVoice(m_successVoiceClip, {}, true);
    else if (!m_falroEquipErrorVoiceList.empty())
        MorvekSoundManager::PlayVoice(
            m_falroEquipErrorVoiceList[m_produceFailureCount++ % m_falroEquipErrorVoiceList.size()], {}, true);
}

// ---- One attempt.

Task<> CreateTabWindow::onPressCreate(CancellationToken inToken)
{
    // Room comes before everything else, the tutorial included, so that no request goes out for a
    // piece that couldn't be kept.
    if (!ProduceEquipData::CanCreate(1))
        return tellNoRoom(inToken);
    // Ids from 1 up mean that an item is chosen. A single attempt can't use one, so the player is
    // told instead of the item being silently ignored.
    if (m_produceBillUse->GetUseBillId() >= 1)
        return CommonPopupManager::Instance()->Tell(LocalizationKeys::COMMON::TEXT::USE_ITEM_TITLE,
                                                    CREATE_POPUP_BILL_USE, inToken);
    return isInTutorial() ? createForTutorial(inToken) : create(inToken);
}

Task<> CreateTabWindow::create(CancellationToken inToken)
{
    // The 0 stands where createMultiple passes the chosen item: a single attempt spends none. The
    // recipe is saved after the reply, so a request that throws leaves the saved one as it was.
    const ProduceStartApi reply =
        co_await ProduceApiRepository::Start(m_numberPickerFrame->GetResourceInfo(), 0, inToken);
    m_numberPickerFrame->SaveRecipe();
    const bool isSuccess = reply.success == 1;
    co_await m_createTabWindowView->PlayCreateAnimation(
        reply.equip_id, isSuccess, [this](bool isMade) { speak(isMade); }, inToken);
    // The new piece joins the shared data after the animation, when the player has tapped to go
    // on. A failure adds nothing.
    if (isSuccess)
        m_produceEquipData->AddEquipList({{{reply.equip_id, reply.serial_id}}});
    // ChangeTab is enough here, since no item was spent and the item counts still hold.
    ChangeTab();
}

// The server has given that piece beforehand, for nothing.
Task<> CreateTabWindow::createForTutorial(CancellationToken inToken)
{
    // No attempt is sent here, only the progress of the tutorial. An equip id of 0 means there is
    // nothing to show, so the animation is left out. The empty callback keeps the voice silent,
    // and nothing is added to the data.
    m_numberPickerFrame->SaveRecipe();
    co_await TutorialApiRepository::Update(Tutorial::Step::EquipForge, inToken);
    if (const int equipId = m_produceEquipData->TutorialEquipId(); equipId != 0)
        co_await m_createTabWindowView->PlayCreateAnimation(equipId, true, [](bool) { }, inToken);
}

// ---- Ten.

Task<> CreateTabWindow::onPressMultiple(CancellationToken inToken)
{
    if (!ProduceEquipData::CanCreate(TEN))
        co_return co_await tellNoRoom(inToken);
    // The question shows the price of the whole batch. Declining it ends the press with nothing
    // sent.
    const auto question = Make<ExchangeConfirmPopup::Arguments>(CREATE_POPUP_USE_RESOURCE_TITLE, CREATE_POPUP_TEN_FREE,
                                                                CREATE_POPUP_AFTER_RESOURCES,
                                                                m_numberPickerFrame->GetCostMultipleResources());
    if (co_await ExchangeConfirmPopup::Ask(question, inToken))
        co_await createMultiple(inToken);
}

// Sends the ten attempts as one request and shows them one by one. It ends with UpdateContent
// rather than ChangeTab, because an item may have been spent and its count must be read again.
Task<> CreateTabWindow::createMultiple(CancellationToken inToken)
{
    ProduceContinueApi reply;
    {
        // The lock covers the request and the loading, and must be gone before the animation,
        // whose skip button has to take presses.
        const InputLock lock;
        // loadMultipleSounds is a plain function, so the loading is asked for before the request
        // goes out and the two waits overlap. Both clips must be there before the animation takes
        // them, hence the wait at the end of the block.
        const Task<> sounds = loadMultipleSounds(inToken);
        reply = co_await ProduceApiRepository::Continue(m_numberPickerFrame->GetResourceInfo(),
                                                        m_produceBillUse->GetUseBillId(), inToken);
        co_await sounds;
    }
    m_numberPickerFrame->ShowMultipleUI();
    m_numberPickerFrame->SaveRecipe();
    co_await m_createTabWindowView->PlayMultipleAnimation(
        reply.equip, m_tenCreateSEClip, m_lastCreateSEClip, [this](bool isMade) { speak(isMade); }, inToken);
    // The reply is handed over whole, failed attempts included, whereas create passes on a success
    // only.
    m_produceEquipData->AddEquipList(reply.equip);
    UpdateContent();
}

Task<> CreateTabWindow::loadMultipleSounds(CancellationToken inToken)
{
    // The clips stay in the members, so later batches get a finished task at once. If either is
    // absent, both are asked for again.
    if (m_tenCreateSEClip && m_lastCreateSEClip)
        return {};
    std::vector<Asset> assets;
    assets.emplace_back(AssetPathUtil::GetSEMp3Path("Sounds/SE/Produce/ContinuityCreate"), m_tenCreateSEClip);
    assets.emplace_back(AssetPathUtil::GetSEWavPath("Sounds/SE/Produce/Jingle_OpenSound"), m_lastCreateSEClip);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

}
