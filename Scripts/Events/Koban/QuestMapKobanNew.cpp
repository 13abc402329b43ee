/*
 * Runs one floor of the gold-coin event on the map by overriding steps of the general event map
 * and asking KobanData what is special about each. SetAssetLoad asks for the prefabs, and later
 * steps use the copies it keeps. In a step, SetForwardAssetLoad may ask for a voice, the horse
 * moves or is transferred, and MapSquareProcess may open the treasure box before the base's work.
 * After a beaten leader the continue popup gets one of two choices, and both lead through the same
 * question to BeginNextFloor.
 */
#include "Scripts/Events/Koban/QuestMapKobanNew.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Koban/AdvKobanMapStart.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/KobanMapUi.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/ItemUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/QuestMap/NextEventSortie.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/StartQuestConfirmPopup.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::EVENT::KOBAN;

constexpr auto PREFAB = AssetPathUtil::TypeEnum::prefab;
constexpr int START_SQUARE = 1;

GameObject& hiddenCopy(GameObject& inPrefab, GameObject& inParent)
{
    GameObject& copy = Clone(inPrefab, &inParent);
    copy.SetActive(false);
    return copy;
}

// Shows it, and waits as long as that clip of it lasts.
Task<> playEffect(GameObject& inEffect, std::string_view inClipName, CancellationToken inToken)
{
    inEffect.SetActive(true);
    const auto animator = inEffect.GetComponent<Animator>();
    const Shared<AnimationClip> clip = animator ? animator->FindClip(inClipName) : nullptr;
    // Without an animator or a clip of that name the wait is 0. The effect stays active either
    // way, so hiding it again is up to the caller.
    return Delay(clip ? clip->Length() : 0, inToken);
}

void putOn(GameObject& ioEffect, Image& inSquare)
{
    // The parent is set first because position and scale are reset relative to the square. Nothing
    // of an earlier square's offset is left when the effect is reused.
    ioEffect.SetParent(&inSquare.GetGameObject());
    ioEffect.GetTransform().SetLocalPosition({});
    ioEffect.GetTransform().SetLocalScale(Vec3::ONE);
}

}

QuestMapKobanNew::QuestMapKobanNew(MapHolder& inMapHolder, Shared<AbstractSallyData> inSallyData,
                                   Shared<EventData> inEventData)
    : QuestMapEventNew(inMapHolder, std::move(inSallyData), std::move(inEventData)),
      m_nextFloor(Make<NextEventSortie>())
{
}

QuestMapKobanNew::~QuestMapKobanNew() = default;

// The cast is to a reference, so event data of another type throws std::bad_cast here instead of
// giving null.
KobanData& QuestMapKobanNew::koban() const { return dynamic_cast<KobanData&>(*getEventData()); }

std::optional<std::string> QuestMapKobanNew::orientationLink() const { return std::string(LinkParams::Events::Koban); }

// ---- The start.

void QuestMapKobanNew::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapEventNew::SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::EventView("TreasureBox/TreasureBox"), [this](GameObject& prefab) {
        // Filled only once the prefab is there. HideTreasureBox and startOpenTreasureBox need this
        // copy, so loading has to be over before either is called.
        m_treasureBoxGO = &hiddenCopy(prefab, *m_mapHolder->PieceIcon->EventTargetContentGO);
    });
    // The effect parameter refers to a member, not to a local, so the inner lambda can still write
    // through it after SetAssetLoad has returned.
    const auto addTransferEffect = [&](const char* name, Ref<GameObject>& effect) {
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleEventCommonPathByScene(name, PREFAB),
            [this, &effect](GameObject& prefab) { effect = &hiddenCopy(prefab, *m_mapHolder->RoadMapContentGO); });
    };
    if (koban().IsTransferEffect) {
        addTransferEffect("Transfer/TransferHorseMovingSource", m_transferHorseMovingSourceGO);
        addTransferEffect("Transfer/TransferHorseTarget", m_transferHorseTargetGO);
    }
    // Outside a campaign the prefab stays null, and with it m_kobanMapUi. The methods that show or
    // hide that UI test for this.
    if (KobanData::IsCampaign())
        ioAssetList.emplace_back(AssetPathUtil::EventView("MapUI/KobanMapUi"), m_kobanMapUiPrefab);
}

Task<> QuestMapKobanNew::InitializeQuestMap(CancellationToken inToken)
{
    if (m_kobanMapUiPrefab)
        m_kobanMapUi = &m_mapHolder->InstantiatePrefabToCanvas<KobanMapUi>(*m_kobanMapUiPrefab);
    if (m_kobanMapUi && PlayerData::Current().CanWeReturnToEvent)
        m_kobanMapUi->HideUI(inToken).Forget();
    return QuestMapEventNew::InitializeQuestMap(inToken);
}

// ---- A step.

void QuestMapKobanNew::BeforeMapStartFlow() { HideTreasureBox(); }

// startOpenTreasureBox leaves the box showing; this is what takes it off the map again.
void QuestMapKobanNew::HideTreasureBox() { m_treasureBoxGO->SetActive(false); }

bool QuestMapKobanNew::hasSceneStartVoice() const { return koban().CutinVoice.has_value(); }

Task<> QuestMapKobanNew::playSceneStartVoice(CancellationToken inToken)
{
    // The optional is read without a test, so hasSceneStartVoice has to be true before this is
    // called.
    const ControllerSally::RCutinVoice voice = *koban().CutinVoice;
    const Shared<SwordBaseData> sword = getPartySwordBySwordId(voice.sword_id);
    // The speaker may not be in the party; then no scene is played for the voice.
    if (!sword)
        return {};
    return AdvManager::PlayAdv(
        Make<AdvKobanMapStartData>(*sword, voice.category, voice.type, SlideInDirectionType::Left), inToken);
}

Task<> QuestMapKobanNew::showMapUI(CancellationToken inToken)
{
    return m_kobanMapUi ? m_kobanMapUi->ShowUI(inToken) : Task<>();
}

void QuestMapKobanNew::setForwardApiParameterData(FormFields& ioFields) const
{
    QuestMapEventNew::setForwardApiParameterData(ioFields);
    // An id of 0 or less means no transfer, and the field is left out rather than sent as 0.
    if (koban().TransferSquareId > 0)
        ioFields.emplace_back("transfer_square_id", std::to_string(koban().TransferSquareId));
}

void QuestMapKobanNew::SetForwardAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapEventNew::SetForwardAssetLoad(ioAssetList);
    // Cleared on every step, so that a voice loaded for an earlier box can't play at a later one
    // when this step loads none.
    m_bossDropVoice = nullptr;
    // CutinVoice also serves the start of the scene, so the category has to be tested: only
    // KOBAN_BOSS_DROP belongs to the box.
    if (!koban().CutinVoice || koban().CutinVoice->category != VoiceCategory::KOBAN_BOSS_DROP)
        return;
    if (const std::string voice = koban().GetVoicePath(PlayerPrefsKeyData::KOBAN_TREASURE_BOX); !voice.empty())
        ioAssetList.emplace_back(voice, m_bossDropVoice);
}

Task<> QuestMapKobanNew::StartMovingHorse(int inNextSquareId, CancellationToken inToken)
{
    // A transfer ignores inNextSquareId: transferAnimation takes its target from TransferSquareId
    // in the event data.
    return koban().IsTransferEffect ? transferAnimation(inToken)
                                    : QuestMapEventNew::StartMovingHorse(inNextSquareId, inToken);
}

// Hides the horse, plays one effect on the start square, moves the horse while it can't be seen,
// then plays the other effect on the target and shows the horse there. With TransferSquareId 7 the
// effects sit on squares 1 and 7, whatever square the horse stood on.
Task<> QuestMapKobanNew::transferAnimation(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    const Ref<MapManager> board = m_mapHolder->MapManager;
    const int target = koban().TransferSquareId;
    putOn(*m_transferHorseMovingSourceGO, board->GetSquareImage(START_SQUARE));
    putOn(*m_transferHorseTargetGO, board->GetSquareImage(target));

    m_mapHolder->PieceIcon->HideHorseGO();
    co_await playEffect(*m_transferHorseMovingSourceGO, "TransferMovingSource", linked.Token());
    m_mapHolder->HorseGO->GetRectTransform().SetAnchoredPosition(board->GetPathAnchoredPositionById(target));
    // The jump goes past the base's StartMovingHorse, so the horse is told its square here.
    m_mapHolder->Horse->SetPreviousTileId(target);
    co_await playEffect(*m_transferHorseTargetGO, "TransferTarget", linked.Token());
    m_mapHolder->PieceIcon->ShowHorseGO();
    // Both effects are hidden only now, so the first stays on its square while the second plays.
    m_transferHorseMovingSourceGO->SetActive(false);
    m_transferHorseTargetGO->SetActive(false);
}

Task<> QuestMapKobanNew::MovingHorseFlow(CancellationToken inToken)
{
    // When CurrentSquareId is an item square the map UI stays up; on other squares it is hidden,
    // if there is one.
    const bool isFind = getCategory(CurrentSquareId) == BattleData::TILE_ITEM;
    return m_kobanMapUi && !isFind ? m_kobanMapUi->HideUI(inToken) : Task<>();
}

Task<> QuestMapKobanNew::MapSquareProcess(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    // The box is awaited before the base's work on the square, so the two don't overlap.
    if (koban().IsRareBoss)
        co_await startOpenTreasureBox(linked.Token());
    co_await QuestMapEventNew::MapSquareProcess(linked.Token());
}

Task<> QuestMapKobanNew::startOpenTreasureBox(CancellationToken inToken)
{
    co_await playEffect(*m_treasureBoxGO, "OpenTreasureBox", inToken);
    if (!m_bossDropVoice)
        co_return;
    MorvekSoundManager::PlayVoice(m_bossDropVoice);
    co_await MorvekSoundManager::WaitUntilStoppedAllVoices(inToken);
}

Shared<SwordBaseData> QuestMapKobanNew::getRandomSword() const
{
    // Only the first reward's bonus decides. With BonusSwordBaseId 0, no rewards, or a first bonus
    // of 0, the choice stays with the base.
    if (BonusSwordBaseId == 0 || koban().RewardList.empty() || koban().RewardList.front().bonus < 1)
        return QuestMapEventNew::getRandomSword();
    for (const auto& [serialId, sword] : m_sallyData->SallyParty->PartySwordDic()) {
        if (sword->BaseId == BonusSwordBaseId)
            return sword;
    }
    // A bonus sword that isn't in the party gives null, not another sword in its place.
    return nullptr;
}

// No reply on the way home tells the new sum of coins.
void QuestMapKobanNew::setItemObtained()
{
    QuestMapEventNew::setItemObtained();
    for (const ControllerSally::RReward& find : koban().RewardList) {
        // Coins are counted together with their bonus: item_num 100 and bonus 20 count as 120.
        // Other types are passed over here.
        if (find.item_type == ItemType::MONEY)
            CurrentSortie::CountDrop(find.item_id, find.item_type, find.item_num + find.bonus);
    }
}

std::string QuestMapKobanNew::getItemRecieveText(int inCount, int inItemType, int inItemId) const
{
    const std::string text = QuestMapEventNew::getItemRecieveText(inCount, inItemType, inItemId);
    const int bonus = koban().BonusOf(inItemType, inItemId, inCount);
    // A bonus under 1 leaves the base's text as it is; otherwise that text goes into a longer one
    // that names the bonus.
    if (bonus < 1)
        return text;
    return Format(Terms::QUEST_BONUS_FORMAT, text, getItemName(inItemType, inItemId), bonus,
                  ItemUtil::getUnit(inItemType, inItemId));
}

std::string QuestMapKobanNew::getItemName(int inItemType, int inItemId) const
{
    return inItemType == ItemType::MONEY ? LocalizationKeys::COMMON::RESOURCE::KOBAN.Text()
                                         : QuestMapEventNew::getItemName(inItemType, inItemId);
}

// ---- On to the next floor.

Shared<ContinuePopupArguments> QuestMapKobanNew::GetContinuePopupArguments()
{
    const Shared<ContinuePopupArguments> arguments = QuestMapEventNew::GetContinuePopupArguments();
    SetFloorChoices(*arguments);
    return arguments;
}

void QuestMapKobanNew::SetFloorChoices(ContinuePopupArguments& ioArguments) const
{
    ioArguments.IsBattleSpeedAvailable = true;
    // At most one of the two choices is on. A beaten leader gives the restart on a looping floor
    // and the special continue on any other; without a beaten leader both are off.
    ioArguments.IsRestartMapAvailable = koban().IsBossDefeat && koban().IsLayerLoop;
    ioArguments.IsSpecialContinueAvailable = koban().IsBossDefeat && !koban().IsLayerLoop;
    if (koban().IsBossDefeat)
        ioArguments.ScreenshotSprite = nullptr;
}

Shared<ContinuePopupArguments> QuestMapKobanNew::AppendMapUI(Shared<ContinuePopupArguments> inArguments)
{
    if (m_kobanMapUiPrefab) {
        // The arguments carry the prefab and a setup function, not the map's own m_kobanMapUi.
        // Initialize has to run on the copy before ShowUI.
        inArguments->MapUIPrefab = {m_kobanMapUiPrefab, [](GameObject& copy) {
                                        copy.GetComponent<KobanMapUi>()->Initialize();
                                        copy.GetComponent<KobanMapUi>()->ShowUI({}).Forget();
                                    }};
    }
    return inArguments;
}

Task<> QuestMapKobanNew::RestartEventSallyFromContinue(CancellationToken inToken)
{
    // Repeating a floor and going up share one path, as BeginNextFloor works out the floor from
    // IsLayerLoop.
    return confirmContinueEventSally(inToken);
}

Task<> QuestMapKobanNew::SpecialContinueFromContinue(CancellationToken inToken)
{
    return confirmContinueEventSally(inToken);
}

Task<> QuestMapKobanNew::confirmContinueEventSally(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    // Starting from 0, which stands for no item, lets a sortie that is already granted go on
    // without the question. Otherwise the popup's answer replaces it: an empty answer begins
    // nothing, while an answer of 0 still goes ahead.
    std::optional<int> itemId = 0;
    if (!m_nextFloor->IsGranted()) {
        const auto question = Make<StartQuestConfirmPopup::Arguments>(
            Terms::CONFIRM_SINGLE_POPUP_TITLE, LocalizationKeys::EVENT::COMMON::CONFIRM_SINGLE_POPUP_MAIN,
            EventItemContent::ItemsOfEvent(), false);
        const Ref<StartQuestConfirmPopup> popup = co_await PopupManager::Instance()->Create(
            PopupInfoConstants::Events::QuestMap::CONTINUE_QUEST_CONFIRM_SINGLE, question, linked.Token());
        itemId = co_await popup->AnswerAsync(linked.Token());
    }
    if (itemId)
        co_await BeginNextFloor(*itemId, linked.Token());
}

Task<> QuestMapKobanNew::BeginNextFloor(int inUseItemId, CancellationToken inToken)
{
    // From floor 12 this asks for 12 again when the layer loops, and for 13 when it doesn't.
    const int floor = PlayerData::Current().event_layer_num + (koban().IsLayerLoop ? 0 : 1);
    return m_nextFloor->Begin({{"item_id", std::to_string(inUseItemId)}, {"event_layer_id", std::to_string(floor)}},
                              true, std::move(inToken));
}

}
