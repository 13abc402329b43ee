#include "Scripts/Events/Koikoi/GetHanafudaCard.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiCardMasterTable.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(HanafudaResultBonusCard, m_cardImage, m_whiteCardImage)
VIEW(GetHanafudaCard, m_backgroundImage, m_blackCardsCG, m_cardImage, m_cardWhiteImage, m_cardEffectImage1,
     m_cardEffectImage2, m_messageWindowCG, m_messageText, m_skipButton, m_se1, m_se2, m_resultCardImage,
     m_resultCardWhiteImage, m_resultBonusCard, m_resultBossBonusCard, m_resultCardAlignParentGO,
     m_resultCardAlignTransform, m_cardOpenSE, m_effectShineGoldPrefab, m_effectShineSilverPrefab)

namespace {

constexpr float MOVE_DURATION = 0.2f, DRAW_DURATION = 0.176f, BOSS_CARD_FADE_DURATION = 0.4f;
constexpr float DRAWN_X = -100;
constexpr Vec3 CARD_PLACE {-94, -80, 0}; // on the map, beside its message
constexpr int LIGHT = 1, SEED = 2;       // categories of cards

void show(const Ref<Image>& inImage, bool inIsShown) { inImage->GetGameObject().SetActive(inIsShown); }

// Through the scales, each with its seconds, and then hidden.
Shared<Tween> pulse(const Ref<Image>& inImage, std::initializer_list<std::pair<float, float>> inScales)
{
    const Shared<Sequence> pulse = Tweens::MakeSequence();
    for (const auto& [scale, seconds] : inScales)
        pulse->Append(Tweens::Scale(inImage->GetTransform(), {scale, scale, 1}, seconds));
    pulse->AppendCallback([inImage] { show(inImage, false); });
    return pulse;
}

Shared<Tween> burst(const Ref<Image>& inImage, float inScale)
{
    const Shared<Sequence> burst = Tweens::MakeSequence();
    burst->Append(Tweens::Scale(inImage->GetTransform(), {inScale, inScale, 1}, 0.64f));
    burst->Join(Tweens::Fade(*inImage, 0, 0.64f));
    return burst;
}

Shared<Tween> moveInWorld(Ref<Transform> inMoved, float Vec3::* inAxis, float inEnd, float inSeconds)
{
    return Tweens::To<float>([=] { return inMoved->Position().*inAxis; },
                             [=](float value) {
                                 Vec3 position = inMoved->Position();
                                 position.*inAxis = value;
                                 inMoved->SetPosition(position);
                             },
                             inEnd, inSeconds);
}

}

// ---- On the map.

Task<> GetHanafudaCard::StartEffect(Ref<Sprite> inCard, std::string inMessage, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    GetGameObject().SetActive(true);
    Transform& card = m_cardImage->GetTransform();
    const Shared<Sequence> timeline = Tweens::MakeSequence();
    timeline->Append(Tweens::Scale(m_backgroundImage->GetTransform(), Vec3::ONE, 0.176f));
    timeline->InsertCallback(0.176f, [this] {
        m_skipButton->SetInteractable(true);
        m_blackCardsCG->GetGameObject().SetActive(true);
        show(m_cardImage, true);
    });
    timeline->InsertCallback(0.592f, [this] { MorvekSoundManager::PlaySe(m_se1); });
    timeline->Insert(0.592f, Tweens::Move(card, {-133, card.LocalPosition().y, 0}, 0.176f));
    timeline->Insert(1.12f, Tweens::Move(card, CARD_PLACE, 0.128f));
    timeline->Insert(1.12f, Tweens::Scale(card, Vec3::ONE, 0.128f));
    timeline->Insert(1.568f, Tweens::Fade(*m_cardWhiteImage, 1, 0.528f));
    timeline->Insert(1.568f, Tweens::Fade(*m_blackCardsCG, 0, 0.528f));
    timeline->InsertCallback(2.096f, [this, inCard] {
        show(m_cardWhiteImage, false);
        for (const Ref<Image>& image : {m_cardImage, m_cardEffectImage1, m_cardEffectImage2})
            image->SetSprite(inCard);
        show(m_cardEffectImage1, true);
        MorvekSoundManager::PlaySe(m_se2);
    });
    timeline->Insert(2.096f, pulse(m_cardEffectImage1, {{0.9f, 0.128f}, {1.05f, 0.08f}, {1.05f, 0.048f}, {1, 0.032f}}));
    timeline->Insert(2.096f,
                     pulse(m_cardEffectImage2,
                           {{1, 0.08f}, {0.9f, 0.08f}, {1.05f, 0.08f}, {0.9f, 0.016f}, {1.05f, 0.016f}, {1, 0.016f}}));
    timeline->InsertCallback(2.384f, [this] { m_messageWindowCG->GetGameObject().SetActive(true); });
    timeline->Insert(2.564f, Tweens::Fade(*m_messageWindowCG, 1, 0.1f));
    timeline->InsertCallback(2.664f, [this, inMessage] {
        m_messageText->SetText(inMessage);
        m_cardWhiteImage->SetAlpha(0);
        for (const Ref<Image>& image : {m_cardWhiteImage, m_cardEffectImage1, m_cardEffectImage2})
            show(image, true);
    });
    timeline->Insert(3.144f, Tweens::Fade(*m_cardWhiteImage, 1, 0.112f));
    timeline->Insert(3.256f, Tweens::Fade(*m_cardWhiteImage, 0, 0.96f));
    timeline->Insert(3.256f, burst(m_cardEffectImage1, 2));
    timeline->Insert(3.256f, burst(m_cardEffectImage2, 1.5f));
    timeline->InsertCallback(4.216f, [this] { show(m_cardWhiteImage, false); });
    answer(m_skipButton, [=, this] { skip(inCard, inMessage, *timeline); });

    co_await timeline->Wait(linked.Token());
    co_await finish(linked.Token());
}

void GetHanafudaCard::skip(Ref<Sprite> inCard, const std::string& inMessage, Tween& inTimeline)
{
    inTimeline.Kill();
    m_skipButton->SetInteractable(false);
    m_cardImage->SetSprite(inCard);
    m_cardImage->GetTransform().SetLocalScale(Vec3::ONE);
    m_cardImage->GetTransform().SetLocalPosition(CARD_PLACE);
    for (const Ref<Image>& image : {m_cardWhiteImage, m_cardEffectImage1, m_cardEffectImage2})
        show(image, false);
    m_blackCardsCG->SetAlpha(0);
    m_messageWindowCG->GetGameObject().SetActive(true);
    m_messageWindowCG->SetAlpha(1);
    m_messageText->SetText(inMessage);
}

Task<> GetHanafudaCard::finish(CancellationToken inToken)
{
    m_skipButton->SetInteractable(false);
    co_await Tweens::MakeSequence()
        ->AppendInterval(1.632f)
        ->Append(Tweens::Scale(m_cardImage->GetTransform(), {1, 0, 1}, 0.064f))
        ->Append(Tweens::Scale(m_backgroundImage->GetTransform(), {0.1f, 0.1f, 1}, 0.128f))
        ->Join(Tweens::Fade(*m_messageWindowCG, 0, 0.128f))
        ->AppendCallback([this] { show(m_backgroundImage, false); })
        ->AppendInterval(0.432f)
        ->Wait(inToken);
    Destroy(&GetGameObject());
}

// ---- In a result.

Task<> GetHanafudaCard::StartResultEffect(int inCardId, Shared<KoikoiCards> inCards, Ref<RectTransform> inPlace,
                                          std::function<void()> inOnOpen, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_resultCardImage->SetSprite(inCards->Get(inCardId, SizeCategory::XL));
    m_resultCardImage->SetAlpha(0);
    m_resultCardImage->GetTransform().SetLocalScale({3, 3, 1});
    show(m_resultCardImage, true);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_resultCardImage, 1, 0.15f))
        ->Join(Tweens::Scale(m_resultCardImage->GetTransform(), Vec3::ONE, 0.15f))
        ->AppendCallback([=, this] {
            inOnOpen();
            MorvekSoundManager::PlaySe(m_cardOpenSE);
            shine(inCardId, m_resultCardImage->GetGameObject());
            show(m_resultCardWhiteImage, true);
        })
        ->Append(Tweens::Fade(*m_resultCardWhiteImage, 0, 0.1f))
        ->AppendInterval(0.7f)
        ->Wait(linked.Token());
    co_await moveCard(&m_resultCardImage->GetRectTransform(), inPlace, inPlace->Size(), linked.Token());
    MorvekSoundManager::PlaySe(m_cardOpenSE);
    show(m_resultCardImage, false);
}

Task<> GetHanafudaCard::StartResultBonusEffect(std::vector<int> inCardIds, Shared<KoikoiCards> inCards, Places inPlaces,
                                               Ref<AudioClip> inDrawSE, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const Places slots = setMovePosition(inCardIds.size());
    co_await Tweens::Scale(m_backgroundImage->GetTransform(), Vec3::ONE, DRAW_DURATION)->Wait(linked.Token());
    m_blackCardsCG->GetGameObject().SetActive(true);
    m_resultBonusCard->GetGameObject().SetActive(true);
    co_await drawCards(int(inCardIds.size()), inDrawSE, linked.Token());
    co_await Delay(0.3f, linked.Token());
    Transform& card = m_resultBonusCard->GetTransform();
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Move(card, {0, card.LocalPosition().y, 0}, 0.128f))
        ->Join(Tweens::Scale(card, Vec3::ONE, 0.128f))
        ->AppendInterval(0.25f)
        ->Wait(linked.Token());
    Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_blackCardsCG, 0, 0.3f))
        ->Append(Tweens::Fade(*m_backgroundImage, 0, 0.2f))
        ->SetTarget(this);
    co_await m_resultBonusCard->HideCard(linked.Token());
    co_await openCards(m_resultBonusCard, &m_backgroundImage->GetGameObject(), inCardIds, inCards, slots, inPlaces,
                       linked.Token());
}

Task<> GetHanafudaCard::StartBossResultBonusEffect(std::vector<int> inCardIds, Shared<KoikoiCards> inCards,
                                                   Places inPlaces, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const Places slots = setMovePosition(inCardIds.size());
    m_resultBossBonusCard->GetGameObject().SetActive(true);
    CanvasGroup& card = *m_resultBossBonusCard->GetGameObject().GetComponent<CanvasGroup>();
    co_await Tweens::Fade(card, 1, BOSS_CARD_FADE_DURATION)->Wait(linked.Token());
    co_await openCards(m_resultBossBonusCard, &GetGameObject(), inCardIds, inCards, slots, inPlaces, linked.Token());
}

// The first slot, and a copy for each further card.
GetHanafudaCard::Places GetHanafudaCard::setMovePosition(size_t inCount)
{
    m_resultCardAlignParentGO->SetActive(true);
    Places slots {m_resultCardAlignTransform};
    while (slots.size() < inCount)
        slots.emplace_back(
            &ObjectUtil::InstantiatePrefabToObject(*m_resultCardAlignTransform, *m_resultCardAlignParentGO));
    return slots;
}

// The first card stays where it was drawn to; the others follow it one by one, and are it.
Task<> GetHanafudaCard::drawCards(int inCount, Ref<AudioClip> inDrawSE, CancellationToken inToken)
{
    const Vec3 pile = m_resultBonusCard->GetTransform().LocalPosition();
    const Ref<HanafudaResultBonusCard> further =
        &ObjectUtil::InstantiatePrefabToObject(*m_resultBonusCard, m_backgroundImage->GetGameObject());
    for (int drawn = 0; drawn < inCount; ++drawn) {
        Transform& card = (drawn == 0 ? m_resultBonusCard : further)->GetTransform();
        card.SetLocalPosition(pile);
        MorvekSoundManager::PlaySe(inDrawSE);
        co_await Tweens::Move(card, {DRAWN_X, pile.y, 0}, DRAW_DURATION)->Wait(inToken);
    }
    Destroy(&further->GetGameObject());
}

// The one white card becomes as many as there are. They spread, open one after another, and fly to their places.
Task<> GetHanafudaCard::openCards(Ref<HanafudaResultBonusCard> inTemplate, Ref<GameObject> inParent,
                                  std::vector<int> inCardIds, Shared<KoikoiCards> inCards, Places inSlots,
                                  Places inPlaces, CancellationToken inToken)
{
    std::vector<Ref<HanafudaResultBonusCard>> cards;
    std::vector<Task<>> moves;
    for (size_t i = 0; i < inCardIds.size(); ++i) {
        cards.emplace_back(&ObjectUtil::InstantiatePrefabToObject(*inTemplate, *inParent));
        moves.push_back(moveInWorld(&cards[i]->GetTransform(), &Vec3::x, inSlots[i]->Position().x, 0.1f)
                            ->Wait(inToken, TweenCancel::KillWithCompletion));
    }
    Destroy(&inTemplate->GetGameObject());
    co_await WhenAll(std::exchange(moves, {}));

    for (size_t i = 0; i < cards.size(); ++i) {
        MorvekSoundManager::PlaySe(m_cardOpenSE);
        co_await cards[i]->OpenCard(inCards->Get(inCardIds[i], SizeCategory::XL), inToken);
        shine(inCardIds[i], cards[i]->GetGameObject());
    }
    co_await Delay(0.5f, inToken);
    for (size_t i = 0; i < cards.size(); ++i)
        moves.push_back(moveCard(cards[i]->GetTransform().AsRect(), inPlaces[i], inPlaces[0]->Size(), inToken));
    co_await WhenAll(std::move(moves));
    MorvekSoundManager::PlaySe(m_cardOpenSE);
    Destroy(&GetGameObject());
}

Task<> GetHanafudaCard::moveCard(Ref<RectTransform> inCard, Ref<RectTransform> inPlace, Vec2 inSize,
                                 CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(moveInWorld(inCard, &Vec3::x, inPlace->Position().x, MOVE_DURATION))
        ->Join(moveInWorld(inCard, &Vec3::y, inPlace->Position().y, MOVE_DURATION)->SetEase(Ease::OutSine))
        ->Join(Tweens::Resize(*inCard, inSize, MOVE_DURATION))
        ->Wait(inToken);
}

void GetHanafudaCard::shine(int inCardId, GameObject& inCard)
{
    const int category = EventKoikoiCardMasterTable::GetCategory(inCardId);
    if (category == LIGHT || category == SEED)
        ObjectUtil::InstantiatePrefabToObject(category == LIGHT ? *m_effectShineGoldPrefab : *m_effectShineSilverPrefab,
                                              inCard)
            .SetActive(true);
}

// ---- One of several cards.

Task<> HanafudaResultBonusCard::HideCard(CancellationToken inToken)
{
    m_whiteCardImage->SetAlpha(0);
    show(m_whiteCardImage, true);
    co_await Tweens::Fade(*m_whiteCardImage, 1, 0.3f)->Wait(inToken);
}

Task<> HanafudaResultBonusCard::OpenCard(Ref<Sprite> inFace, CancellationToken inToken)
{
    m_cardImage->SetSprite(inFace);
    co_await Tweens::Scale(m_whiteCardImage->GetTransform(), {1.3f, 1.3f, 1}, 0.1f)->Wait(inToken);
    show(m_whiteCardImage, false);
}

}
