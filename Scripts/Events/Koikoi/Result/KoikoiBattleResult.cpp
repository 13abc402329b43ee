/*
 * Runs the result screen after a battle for flower cards. The static Play loads the images and
 * prefabs, has initialize fill the panel while input is locked, and then awaits playResult, which
 * shows the band, an optional pick of cards, the gained cards and the complete hands, one step
 * after another. initialize also collects the objects that later steps need: the places where the
 * bonus cards land, the rows of hands and the cards that will shine. Every step waits on a token,
 * so cancelling the caller or destroying the panel ends the whole chain.
 */
#include "Scripts/Events/Koikoi/Result/KoikoiBattleResult.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/GetHanafudaCard.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiCompleteHandInfo.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/NextCardSelect.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Events/Koikoi/Result/KoikoiBattleResultCardSelect.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

// Fields missing from this list, such as m_cards and m_shineCardGOList, are filled in code by
// initialize.
VIEW(KoikoiBattleResult, m_telopRootCG, m_telopContentCG, m_telopAnimator, m_titleText, m_battleRewardCardCG,
     m_bonusRewardCardCG, m_battleRewardCardCardImage, m_bonusRewardCardTitleDefaultGO, m_bonusRewardCardTitleBossGO,
     m_bonusRewardCardCardParentGO, m_bonusRewardCardCardImagePrefab, m_cardSelectPrefab, m_battleRewardPointGO,
     m_battleRewardPointTitleText, m_battleRewardPointValueText, m_splitLineRT, m_completeHandsTitleTextGO,
     m_completeHandInfoParentGO, m_completeHandInfoPrefab, m_shineCardPrefab, m_recoverEffectGO, m_handRewardPointGO,
     m_recoverEffectText, m_handRewardPointValueText, m_tapWaitButton, m_effectSkipButton, m_completeStartSE,
     m_cardDrawSE)

namespace {

namespace KOIKOI = LocalizationKeys::EVENT::KOIKOI;

// Serves both as the asset path of the prefab and as the key under which the scene manager creates
// and destroys the panel, so the two uses have to stay equal.
constexpr const char* NAME = "Result/KoikoiBattleResult";

// Maps a percentage to a word for its size: 100 is the maximum, 70 to 90 is big and 10 to 30 is
// small. Anything else gives an empty text, so 80 reads as big and 50 as nothing.
std::string getRecoverPointText(int inPercent)
{
    if (inPercent == 100)
        return KOIKOI::RESULT_TEXT_RECOVER_AMOUNT_MAX;
    if (inPercent >= 70 && inPercent <= 90)
        return KOIKOI::RESULT_TEXT_RECOVER_AMOUNT_BIG;
    return inPercent >= 10 && inPercent <= 30 ? KOIKOI::RESULT_TEXT_RECOVER_AMOUNT_SMALL.Text() : std::string();
}

// Gives one line for each effect, with its kind as the key and its percentage as the value. SWORD
// has its own sentence and other kinds share the one for equipment. An empty map gives an empty
// text.
std::string getRecoverText(const OrderedMap<int, int>& inEffects)
{
    return Strings::Join(inEffects, "\n", [](const auto& effect) {
        const TermKey& format = effect.first == KoikoiData::SWORD ? KOIKOI::RESULT_TEXT_RECOVER_EFFECT_SWORD
                                                                  : KOIKOI::RESULT_TEXT_RECOVER_EFFECT_EQUIP;
        return Format(format, getRecoverPointText(effect.second));
    });
}

}

// ---- Its beginning.

KoikoiBattleResult::KoikoiBattleResult() = default;
KoikoiBattleResult::~KoikoiBattleResult() = default;

Task<> KoikoiBattleResult::Play(Shared<QuestMapKoikoiNew> inMap, bool inIsBossEffect, CancellationToken inToken)
{
    // Runs on each way out, also when loading or playing throws on cancellation, so the panel
    // doesn't outlive Play. The instance is tested because the scene manager may already be gone
    // by then.
    const Finally remove([] {
        if (const auto scenes = MorvekSceneManager::Instance())
            scenes->DestroyPreFadeContents(NAME);
    });
    const KoikoiData& data = *inMap->GetEventData<KoikoiData>();
    const auto cards = Make<KoikoiCards>();
    Ref<KoikoiBattleResult> panel;
    {
        // Holds input only while things load and are set up. It has to end with this block,
        // because playResult waits for the player's clicks.
        const InputLock lock;
        std::vector<Asset> assets;
        // The gained cards are loaded in two sizes, of which initialize shows L in the panel. The
        // cards of the hands further down need only M.
        for (const SizeCategory size : {SizeCategory::L, SizeCategory::XL}) {
            if (!data.IsBossResult())
                cards->SetAssetLoad(assets, {data.AddCards.card_id}, size);
            cards->SetAssetLoad(assets, data.AddCards.bonus_card_ids, size);
        }
        for (const auto& [type, hand] : data.CompleteHandDic)
            cards->SetAssetLoad(assets, hand.card_ids, SizeCategory::M);
        // The prefab is kept on the map, so it is loaded for the first result and reused by later
        // ones. playCards relies on it being there.
        if (!inMap->GetHanafudaCardPrefab)
            assets.emplace_back(AssetPathUtil::EventView("MapUI/GetHanafudaCard"), [inMap](GameObject& prefab) {
                inMap->GetHanafudaCardPrefab = prefab.GetComponent<GetHanafudaCard>();
            });
        // The callback writes to the local variable by reference, which holds because the load is
        // awaited before this block ends. The panel must exist before initialize is called on it.
        assets.emplace_back(AssetPathUtil::EventView(NAME), [&panel](GameObject& prefab) {
            panel = &MorvekSceneManager::Instance()->GetPreFadeContents<KoikoiBattleResult>(prefab, NAME);
        });
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
        panel->initialize(inMap, cards);
    }
    co_await panel->playResult(inIsBossEffect, inToken);
}

void KoikoiBattleResult::initialize(Shared<QuestMapKoikoiNew> inMap, Shared<KoikoiCards> inCards)
{
    m_questMapKoikoi = std::move(inMap);
    m_koikoiData = m_questMapKoikoi->GetEventData<KoikoiData>();
    m_cards = std::move(inCards);
    // The band starts at slide position 1, and playShowTelop brings it to 0.
    Slide::Place(m_telopRootCG->GetRectTransform(), 1);

    // Worked out first, because both the gained cards below and the rows of hands need it.
    const std::vector<int> shining = shiningCards();
    const auto show = [&](Image& image, int cardId) {
        image.SetSprite(m_cards->Get(cardId, SizeCategory::L));
        if (Contains(shining, cardId))
            m_shineCardGOList.emplace_back(&image.GetGameObject());
    };
    // A boss result has no battle card, so its whole group is hidden and no image is requested for
    // it; Play left it out of the loading too.
    m_battleRewardCardCG->GetGameObject().SetActive(!m_koikoiData->IsBossResult());
    if (!m_koikoiData->IsBossResult())
        show(*m_battleRewardCardCardImage, m_koikoiData->AddCards.card_id);
    for (const int cardId : m_koikoiData->AddCards.bonus_card_ids) {
        Image& card =
            ObjectUtil::InstantiatePrefabToObject(*m_bonusRewardCardCardImagePrefab, *m_bonusRewardCardCardParentGO);
        card.GetGameObject().SetActive(true);
        // Filled in the order of bonus_card_ids, as the bonus effects receive both lists side by
        // side.
        m_bonusRewardCardMovePointList.emplace_back(&card.GetRectTransform());
        show(card, cardId);
    }
    instantiateCompleteHands(shining);
    m_recoverEffectText->SetText(getRecoverText(m_koikoiData->HandEffectsDic));
    m_battleRewardPointValueText->SetText(std::to_string(m_koikoiData->EnemyPoint));
    m_handRewardPointValueText->SetText(std::to_string(m_koikoiData->HandPoint));
}

// Starts with the bonus cards and the battle card, then drops those that are in no complete hand,
// neither among its cards nor among its additions. With bonus cards 5 and 9, battle card 3 and one
// hand of 3 and 9, the list 5, 9, 3 shrinks to 9, 3. Without complete hands nothing is left.
std::vector<int> KoikoiBattleResult::shiningCards() const
{
    std::vector<int> gained = m_koikoiData->AddCards.bonus_card_ids;
    gained.push_back(m_koikoiData->AddCards.card_id);
    std::erase_if(gained, [this](int cardId) {
        return std::ranges::none_of(m_koikoiData->CompleteHandDic, [=](const auto& hand) {
            return Contains(hand.second.card_ids, cardId) || Contains(hand.second.addition, cardId);
        });
    });
    return gained;
}

void KoikoiBattleResult::instantiateCompleteHands(const std::vector<int>& inShiningCards)
{
    const auto addRow = [this]() -> KoikoiCompleteHandInfo& {
        m_koikoiCompleteHandInfoList.emplace_back(
            &ObjectUtil::InstantiatePrefabToObject(*m_completeHandInfoPrefab, *m_completeHandInfoParentGO));
        return *m_koikoiCompleteHandInfoList.back();
    };
    // Without a complete hand a single row says so, which means that the list is never empty
    // afterwards and playHands always has a row to open.
    if (m_koikoiData->CompleteHandDic.IsEmpty())
        addRow().SetCompleteNoHand();
    for (const auto& [type, hand] : m_koikoiData->CompleteHandDic)
        addRow().SetCompleteHand(type, hand, *m_cards, inShiningCards, m_shineCardGOList);
    // Comes last because it needs all the rows.
    KoikoiCompleteHandInfo::FitRows(*m_completeHandInfoParentGO, m_koikoiCompleteHandInfoList);
}

// ---- What it plays.

Task<> KoikoiBattleResult::playResult(bool inIsBossEffect, CancellationToken inToken)
{
    // Ends the steps when the caller cancels or when the panel is destroyed, whichever comes
    // first.
    const CancellationSource linked {inToken, DestroyToken()};
    m_titleText->SetText(inIsBossEffect ? KOIKOI::RESULT_TITLE_BOSS_REWARD.Text()
                                        : KOIKOI::RESULT_TITLE_BATTLE_REWARD.Text());
    m_battleRewardPointTitleText->SetText(inIsBossEffect ? KOIKOI::RESULT_CAPTION_BOSS_REWARD.Text()
                                                         : KOIKOI::RESULT_CAPTION_BATTLE_REWARD.Text());
    co_await playShowTelop(linked.Token());
    // The pick is offered only in the boss variant and only if there are cards to deal. The same
    // flag later chooses the effect for the bonus cards, so it is kept.
    const bool isSelected = inIsBossEffect && m_koikoiData->BanishCardNum > 0;
    if (isSelected)
        co_await playCardSelect(linked.Token());
    co_await playCards(isSelected, linked.Token());
    m_bonusRewardCardCG->SetAlpha(1);
    (inIsBossEffect ? m_bonusRewardCardTitleBossGO : m_bonusRewardCardTitleDefaultGO)->SetActive(true);
    m_battleRewardPointGO->SetActive(true);
    m_completeHandsTitleTextGO->SetActive(true);
    co_await playHands(linked.Token());

    co_await m_tapWaitButton->WaitForClick(linked.Token());
    co_await m_questMapKoikoi->PlayFrontFadeFox(TextInfoData::FoxSituation::KoikoiCompleteHandResult, linked.Token());
    co_await Tweens::Fade(*m_telopRootCG, 0, 0.3f)->Wait(linked.Token());
}

Task<> KoikoiBattleResult::playShowTelop(CancellationToken inToken)
{
    // The parts of the sequence follow each other: 0.35 seconds of sliding, then 0.3 seconds of
    // fading in, and only then the animation.
    co_await Tweens::MakeSequence()
        ->Append(Slide::To(m_telopRootCG->GetRectTransform(), 0, 0.35f))
        ->Append(Tweens::Fade(*m_telopContentCG, 1, 0.3f))
        ->Wait(inToken);
    co_await m_telopAnimator->Play(inToken);
}

Task<> KoikoiBattleResult::playCardSelect(CancellationToken inToken)
{
    const Ref<KoikoiBattleResultCardSelect> choice =
        &ObjectUtil::InstantiatePrefabToObject(*m_cardSelectPrefab, GetGameObject());
    choice->GetGameObject().SetActive(true);
    const int cards = m_koikoiData->BanishCardNum;
    // The player can't pick more cards than there are bonus cards to hand out: with 5 dealt and 2
    // bonus cards it is 2, with 1 dealt and 3 bonus cards it is 1.
    const int picks = std::min(cards, int(m_koikoiData->AddCards.bonus_card_ids.size()));
    co_await choice->PlayCardSelect(cards, picks, m_completeStartSE, inToken);
}

Task<> KoikoiBattleResult::playCards(bool inIsSelected, CancellationToken inToken)
{
    const Ref<GetHanafudaCard> effect =
        &ObjectUtil::InstantiatePrefabToObject(*m_questMapKoikoi->GetHanafudaCardPrefab, GetGameObject());
    effect->GetGameObject().SetActive(true);
    // Done after the effect has been created, so that the button comes last among its siblings and
    // not the new object.
    m_effectSkipButton->GetGameObject().SetAsLastSibling();
    m_effectSkipButton->GetGameObject().SetActive(true);

    CancellationSource playing {inToken};
    const Task<> cards = getCardEffect(effect, inIsSelected, playing.Token());
    // The result is the index of the task that finished first: 0 for the cards, 1 for the skip
    // button.
    const bool isSkipped = co_await WhenAny({cards, m_effectSkipButton->Clicked().Next(playing.Token())}) == 1;
    // Stops the loser of the race, be it the effect or the wait for the click. The check of
    // inToken then tells a cancellation from outside apart from a mere skip.
    playing.Cancel();
    inToken.ThrowIfCancelled();
    m_effectSkipButton->GetGameObject().SetActive(false);
    if (effect)
        Destroy(&effect->GetGameObject());
    // getCardEffect does this and shows the title as well, but a skip can cut it off before it
    // gets there. Both are therefore made up for here.
    m_battleRewardCardCG->SetAlpha(1);
    if (isSkipped)
        showTitle();
}

void KoikoiBattleResult::showTitle() { m_titleText->GetGameObject().SetActive(true); }

Task<> KoikoiBattleResult::getCardEffect(Ref<GetHanafudaCard> inEffect, bool inIsSelected, CancellationToken inToken)
{
    // The battle card comes first and brings the title through its callback. A boss result skips
    // this part.
    if (!m_koikoiData->IsBossResult()) {
        MorvekSoundManager::PlaySe(m_completeStartSE);
        co_await inEffect->StartResultEffect(
            m_koikoiData->AddCards.card_id, m_cards, &m_battleRewardCardCardImage->GetRectTransform(),
            [this] { showTitle(); }, inToken);
    }
    m_battleRewardCardCG->SetAlpha(1);
    const std::vector<int> bonus = m_koikoiData->AddCards.bonus_card_ids;
    // After a pick the bonus cards get the boss effect, and the title follows it. Otherwise they
    // get the ordinary effect with its drawing sound, or none if there are no bonus cards.
    if (inIsSelected) {
        co_await inEffect->StartBossResultBonusEffect(bonus, m_cards, m_bonusRewardCardMovePointList, inToken);
        showTitle();
    } else if (!bonus.empty()) {
        co_await inEffect->StartResultBonusEffect(bonus, m_cards, m_bonusRewardCardMovePointList, m_cardDrawSE,
                                                  inToken);
    }
}

Task<> KoikoiBattleResult::playHands(CancellationToken inToken)
{
    // The full size is remembered before the width is set to 0, and the line then grows back to
    // it. A line of 600 by 4 starts as 0 by 4.
    const Vec2 line = m_splitLineRT->SizeDelta();
    m_splitLineRT->SetSizeDelta({0, line.y});
    m_splitLineRT->GetGameObject().SetActive(true);
    co_await Tweens::Resize(*m_splitLineRT, line, 0.2f)->Wait(inToken);
    if (!m_koikoiData->CompleteHandDic.IsEmpty())
        MorvekSoundManager::PlaySe(m_cardDrawSE);
    m_handRewardPointGO->SetActive(true);
    m_recoverEffectGO->SetActive(!m_koikoiData->HandEffectsDic.IsEmpty());

    // The rows open together and are awaited together, so the shining starts only when the last
    // one has finished.
    std::vector<Task<>> opening;
    for (const Ref<KoikoiCompleteHandInfo>& hand : m_koikoiCompleteHandInfoList)
        opening.push_back(hand->OpenCards(inToken));
    co_await WhenAll(std::move(opening));
    for (const Ref<GameObject>& card : m_shineCardGOList)
        ObjectUtil::InstantiatePrefabToObject(*m_shineCardPrefab, *card).PlayEffect();
    // Leaves the shining a second before playResult begins to wait for the tap.
    co_await Delay(1, inToken);
}

}
