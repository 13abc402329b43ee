/*
 * Takes one step of a sortie from the server's reply to the end of what the reached square plays.
 * The reply fills m_forwardApi, m_scout and CurrentSquareId, and the asset loads, the horse's move
 * and MapSquareProcess read them, so the reply has to be stored before those run. A sword drawn
 * while the assets are listed is kept and used again for the find's voice and its adv. The
 * square's category picks the branch, and the branches handled here all end in
 * showSquareEventIconAfter.
 */
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapDice.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapMagatsu.h"
#include "Scripts/Scenes/QuestMap/QuestMapRecollection.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

// One step: what it loads, the move, and the square that it reaches.
namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::QUESTMAP;

constexpr int SUPPLY_ID = 1; // among the resources

// A null sword gives an empty path, so callers can pass on a failed draw or search without a check
// of their own.
std::string voicePath(const Shared<SwordBaseData>& inSword, int inCategory)
{
    return inSword ? BattleData::GetSwordVoicePath(VoicePathUtil::QUESTMAP, inSword->SwordId, inCategory) : "";
}

}

// The fields change together because later stages mix them: the category comes from
// CurrentSquareId, the rewards from m_forwardApi and the battle background from m_scout. Updating
// one alone would join two different steps.
void AbstractQuestMapSetter::setForwardApiData(const AbstractSallyForwardApi& inReply)
{
    m_forwardApi = inReply;
    SetInfoFoxList(inReply.info);
    m_scout = inReply.scout;
    CurrentSquareId = inReply.square_id;
}

void AbstractQuestMapSetter::SetForwardAssetLoad(std::vector<Asset>& ioAssetList)
{
    // This is the category of the square just reached, not of the one being left, so
    // setForwardApiData must have run already.
    const int category = getCategory(CurrentSquareId);
    if (IsPowerfulFirst())
        m_mapHolder->Powerful->SetAssetLoad(ioAssetList);
    if (IsDiceThrowAvailable()) {
        // The callback holds its own copy of the Dice pointer, since it runs when the prefab
        // arrives and not during this call.
        ioAssetList.emplace_back(getDicePrefab(),
                                 [dice = m_mapHolder->Dice](GameObject* prefab) { dice->SetPrefabAsset(prefab); });
    }
    if (BattleData::CheckIconViewCategory(category))
        setIconAssetLoad(ioAssetList, category);
    if (IsAnyEnemyTile())
        setBattleAssetLoad(ioAssetList, category);
}

void AbstractQuestMapSetter::setIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    // The draw happens once for each icon load and is kept in a member. A second draw later could
    // let one sword speak while the adv shows another.
    m_randomSword = getRandomSword();
    // The clip of an earlier square is dropped before any early return, otherwise playItemGetVoice
    // could play it again on a square that loads no voice.
    m_itemGetVoiceClip = nullptr;
    m_mapHolder->PieceIcon->SetForwardAssetLoad(ioAssetList, inCategory);
    m_mapHolder->PieceIcon->SettingIconText(
        inCategory, m_forwardApi ? m_forwardApi->reward : std::vector<ControllerSally::RReward>());
    if (!BattleData::CheckVoicePlayCategory(inCategory))
        return;
    if (const std::string voice = getItemGetVoicePath(); !voice.empty())
        ioAssetList.emplace_back(voice, m_itemGetVoiceClip);
}

void AbstractQuestMapSetter::setBattleAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    setEnemyIconAssetLoad(ioAssetList, inCategory);
    // The leader is dereferenced here whatever the tile, so a battle square needs a party with a
    // leader. The boss voice path is filled in on boss tiles only.
    m_mapHolder->Encount->SetAssetLoad(ioAssetList, IsBossTile() ? getBossVoicePath() : "", IsPowerfulAppear(),
                                       *GetLeaderSword());
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleBattleEffectsPath("PreBattle/PreBattle", AssetPathUtil::TypeEnum::prefab),
        PreBattlePrefabGO);

    const std::string music = AssetPathUtil::GetBGMPath(getSquareBgmId());
    // The path is captured by value because the local string is gone by the time the clip arrives.
    // It joins the unload list only then.
    ioAssetList.emplace_back(music, [this, music](AudioClip* clip) {
        BattleBgmClip = clip;
        addToUnloadAfterBattleList(music);
    });
    // A path comes back only when m_scout is set, and that is what allows the dereference for
    // image_id inside this block.
    if (const std::string background = getBattleMapPath(); !background.empty()) {
        ioAssetList.emplace_back(background, [this](Sprite* sprite) { setBattleBackGroundBg(sprite); });
        BattleBase::Instance()->Hosts()->SetAssetLoad(ioAssetList, m_scout->image_id);
        addToUnloadAfterBattleList(background);
    }
}

std::string AbstractQuestMapSetter::getDicePrefab() const { return QuestMapDice::GetBaseDiceAssetPath(); }

void AbstractQuestMapSetter::setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    m_mapHolder->PieceIcon->SetEnemyIconAssetLoad(ioAssetList, inCategory);
}

bool AbstractQuestMapSetter::canMakeFind(const SwordBaseData& inSword) const
{
    return SwordData::GetIsNormalSword(inSword.SwordId); // those whom an event lends have no voice for it
}

// Draws among the party's swords that pass canMakeFind and returns null if none does. With three
// candidates the index must be 0, 1 or 2, so this relies on Range leaving out its upper bound.
Shared<SwordBaseData> AbstractQuestMapSetter::getRandomSword() const
{
    std::vector<Shared<SwordBaseData>> own;
    for (const auto& [serialId, sword] : m_sallyData->SallyParty->PartySwordDic()) {
        if (canMakeFind(*sword))
            own.push_back(sword);
    }
    return own.empty() ? nullptr : own[size_t(Random::Range(0, int(own.size())))];
}

// The party is keyed by serial id, so two members may share a SwordId; the first in the
// dictionary's order is returned, or null if there is none.
Shared<SwordBaseData> AbstractQuestMapSetter::getPartySwordBySwordId(int inSwordId) const
{
    for (const auto& [serialId, sword] : m_sallyData->SallyParty->PartySwordDic()) {
        if (sword->SwordId == inSwordId)
            return sword;
    }
    return nullptr;
}

std::string AbstractQuestMapSetter::getBossVoicePath() const
{
    return voicePath(GetLeaderSword(), VoiceCategory::SALLY_BATTLE_SQUARE);
}

std::string AbstractQuestMapSetter::getItemGetVoicePath() const
{
    return voicePath(m_randomSword, VoiceCategory::SALLY_ITEM_SQUARE);
}

std::string AbstractQuestMapSetter::getBattleMapPath() const
{
    return m_scout ? AssetPathUtil::GetAssetbundleBattleBackgroundPath(m_scout->image_id) : "";
}

void AbstractQuestMapSetter::setBattleBackGroundBg(Ref<Sprite> inSprite)
{
    constexpr int SUNNY = 1, RAIN = 2, DRIZZLE = 3;
    // Without a MapManager the weather counts as sunny. Both effects are set every time, so
    // drizzle (3) also switches off rain left from an earlier battle, and sunny switches off both.
    const int weather = m_mapHolder->MapManager ? m_mapHolder->MapManager->Weather : SUNNY;
    m_mapHolder->RainGO->SetActive(weather == RAIN);
    m_mapHolder->DrizzleGO->SetActive(weather == DRIZZLE);
    m_mapHolder->BattleBackgroundImage->SetSprite(inSprite);
    m_mapHolder->BattleBackgroundImage->GetGameObject().SetActive(true);
}

void AbstractQuestMapSetter::addToUnloadAfterBattleList(const std::string& inPath)
{
    // Squares can share music or a background, so a path already on the list is not added again.
    AddOnce(m_unloadAfterBattleList, inPath);
}

Task<> AbstractQuestMapSetter::StartMovingHorse(int inNextSquareId, CancellationToken inToken)
{
    // A reply may lead the horse over several squares. With no such list it makes a single hop to
    // inNextSquareId; otherwise that argument is ignored. The hops are awaited one by one, so each
    // starts after the one before has ended.
    std::vector<int> hops = getHorseSeveralSquareMovement();
    if (hops.empty())
        hops = {inNextSquareId};
    for (const int squareId : hops)
        co_await m_mapHolder->Horse->PlayHorse(*m_forwardApi, squareId, inToken);
}

void AbstractQuestMapSetter::SetSquareCategorySprite(int inSquareId, int inCategory)
{
    // A negative category asks for the square's own one to be looked up; zero and above are used
    // as given.
    m_mapHolder->MapManager->UpdateTileSprite(inSquareId, inCategory < 0 ? getCategory(inSquareId) : inCategory);
}

// This is a plain function that hands back a task, so setItemObtained runs during the call itself
// and the message is ready before the adv needs it. Categories outside these cases throw, so a map
// with tiles of its own must handle them before it calls this, as QuestMapParallelPast does.
Task<> AbstractQuestMapSetter::MapSquareProcess(CancellationToken inToken)
{
    switch (getCategory(CurrentSquareId)) {
    case BattleData::TILE_ENEMY:
    case BattleData::TILE_BOSS:
        return playIconEnemyEffect(inToken);
    case BattleData::TILE_ITEM:
        setItemObtained();
        return playIconResourceEffect(true, true, inToken);
    case BattleData::TILE_NOTHING:
        return showSquareEventIconAfter(inToken);
    default:
        throw std::runtime_error("マップのマス目み実装");
    }
}

Task<> AbstractQuestMapSetter::playIconEnemyEffect(CancellationToken inToken)
{
    co_await m_mapHolder->PieceIcon->StartEnemyIconEffect(inToken);
    co_await showSquareEventIconAfter(inToken);
}

// The icon finishes first, then the voice starts and the adv runs over it. Passing false for
// inIsShowSword skips more than the display: the consumables are added in startGetResourceAdv, so
// they are not added either.
Task<> AbstractQuestMapSetter::playIconResourceEffect(bool inIsShowSword, bool inPlaySE, CancellationToken inToken)
{
    co_await m_mapHolder->PieceIcon->StartIconEffect(isIconViewSquare(), inPlaySE, inToken);
    if (inIsShowSword) {
        playItemGetVoice();
        co_await startGetResourceAdv(inToken);
    }
    co_await showSquareEventIconAfter(inToken);
}

Task<> AbstractQuestMapSetter::showSquareEventIconAfter(CancellationToken inToken)
{
    // Recollection comes before the fox, and each is awaited, so the two don't overlap.
    co_await m_mapHolder->Recollection->PlaySceneByForward(m_forwardApi, inToken);
    co_await PlayFrontFadeFox(FoxSituation::AfterForward, inToken);
}

// Builds the text that getAdvGetResourceData hands on: an optional heading for the kind of square,
// then what was received.
void AbstractQuestMapSetter::setItemObtained()
{
    const std::vector<ControllerSally::RReward>& rewards = m_forwardApi->reward;
    // This return also protects the reads of rewards[0] below.
    if (rewards.empty()) {
        m_itemObtainedMessage = Terms::SQUARES_RESOURCE.Text() + Terms::ITEM_NOT_AVAIABLE.Text();
        return;
    }
    m_itemObtainedMessage.clear();
    // The first reward alone decides the heading. If it is not a resource there is no heading,
    // even when a resource follows.
    if (rewards[0].item_type == ItemType::RESOURCE)
        m_itemObtainedMessage =
            (rewards[0].item_id == SUPPLY_ID ? Terms::SQUARES_SUPPLY : Terms::SQUARES_RESOURCE).Text();

    // English lists all in one sentence; the other languages have one for each.
    std::vector<std::string> sentences;
    // For two rewards A and B, English joins them into one entry, "A, B", and ITEM_GET is applied
    // once. In other languages there are two entries and it is applied twice.
    for (const ControllerSally::RReward& reward : rewards) {
        const std::string item = getItemRecieveText(reward.item_num, reward.item_type, reward.item_id);
        if (MorvekLocalizeUtils::IsEnglishLanguage() && !sentences.empty())
            sentences.back() += LocalizationKeys::COMMON::TEXT::COMMA.Text() + item;
        else
            sentences.push_back(item);
    }
    for (const std::string& items : sentences)
        m_itemObtainedMessage += Format(Terms::ITEM_GET, items);
}

std::string AbstractQuestMapSetter::getItemRecieveText(int inCount, int inItemType, int inItemId) const
{
    return Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT, getItemName(inItemType, inItemId), inCount);
}

std::string AbstractQuestMapSetter::getItemName(int inItemType, int inItemId) const
{
    // The first three types need a row in their master table. An unknown type gives an empty name,
    // but its amount still appears in the sentence.
    switch (inItemType) {
    case ItemType::CONSUMABLES:
        return std::string(existing(ConsumableMasterTable::GetData(inItemId)).Name);
    case ItemType::SWORD:
        return std::string(existing(SwordMasterTable::GetData(inItemId)).Name);
    case ItemType::EQUIP:
        return std::string(existing(EquipMasterTable::GetData(inItemId)).Name);
    case ItemType::RESOURCE:
        return CommonItemManager::GetItemName(inItemId, inItemType);
    default:
        return {};
    }
}

void AbstractQuestMapSetter::playItemGetVoice()
{
    // The clip is null when no sword could be drawn or the category plays no voice, and a square
    // that gave nothing stays silent too.
    if (m_itemGetVoiceClip && !m_forwardApi->reward.empty())
        MorvekSoundManager::PlayVoice(m_itemGetVoiceClip, {}, true);
}

Task<> AbstractQuestMapSetter::startGetResourceAdv(CancellationToken inToken)
{
    // Only consumables are added to the user's items here, before the adv starts. The amounts are
    // added on each call, so a second call for the same step would count them twice.
    for (const ControllerSally::RReward& reward : m_forwardApi->reward) {
        if (reward.item_type == ItemType::CONSUMABLES)
            UserItemDataManager::AddItem(reward.item_id, reward.item_num);
    }
    return AdvManager::PlayAdv(getAdvGetResourceData(), inToken);
}

Shared<AdvGetResourceData> AbstractQuestMapSetter::getAdvGetResourceData() const
{
    // The id is 0 both when no sword was drawn and when the square gave nothing.
    const int swordId = m_randomSword && !m_forwardApi->reward.empty() ? m_randomSword->SwordId : 0;
    return Make<AdvGetResourceData>(swordId, m_randomSword && m_randomSword->IsInjured(), m_itemObtainedMessage);
}

}
