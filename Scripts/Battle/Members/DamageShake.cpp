/*
 * Turns tables of offsets into tween sequences that throw a member's view about and bring it back
 * to its place of rest. A public method chooses tables, a rate and a direction, and animAppend
 * adds one move for each step, with the caller's callback between the main table and the ending
 * one. A plain hit calls back at its start instead, and a dodge, which is written out without a
 * table, at its end. Sequences come from makeSequence, either directly or through
 * makeSequenceWith, which ties a sound object to them.
 */
#include "Scripts/Battle/Members/DamageShake.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Player/Sortie/BattleData.h"

namespace Morvek {

VIEW(DamageShake, m_player1RT, m_player1CanvasGroup, m_thumbnailBGRT, m_equipmentContentRT, m_damageVoiceGO,
     m_avoidSoundGO)

namespace {

// A move to an offset from the place of rest, as a member of the player makes it.
struct Step {
    // With x alone, as in {-64.848f}, y is 0 and the step lasts one frame. {0, 0, 6} at the head
    // of a table is a wait of six frames, since the rect already rests there.
    float x, y;
    int frames = 1;
};
using Steps = std::span<const Step>;

constexpr float RATE = 30, FAST_RATE = 60, DODGE_RATE = 50; // frames a second

// Each table leads up to the callback; "END" is what follows it.
// clang-format off
constexpr Step HIT[] {{5.9f, 6.3f, 2}, {-2.7f, -3.9f}, {-5.7f, -6.8f}, {-7, 1.7f}, {0, 0}};

constexpr Step LARGE[] {{23.6f, 25.2f}, {-10.8f, -15.525f}, {-22.8f, -27.2f}, {-28, 6.8f}, {0, 0}, {0, 0}, {23.6f, 25.2f}};
constexpr Step LARGE_END[] {{-10.8f, -15.525f}, {-22.8f, -27.2f}, {-28, 6.8f}, {23.6f, 25.2f}, {-10.8f, -15.525f},
                            {-22.8f, -27.2f}, {0, 0}};

// The callback comes after 80 frames, 80 / 60 = 1.33 seconds, with the member held around -140.
// SPEAR_END then takes 19 frames to bring it home.
constexpr Step SPEAR[] {{0, 0, 4}, {7.31f, -2.11f, 2}, {-17.922f, 7.23f, 2}, {-50, 0, 3}, {-30, 0, 12}, {-10, 3.03f, 2},
                        {-17.25f, -4.72f, 2}, {-40.17f, 5.73f, 2}, {-67.176f, -7.83f, 2}, {-90, 0, 3}, {-50, 0, 18},
                        {-137.91f, 2.5f, 13}, {-143, -5, 3}, {-137.91f, 2.5f, 3}, {-143, -5, 3}, {-137.91f, 2.5f, 3},
                        {-143, -5, 3}};
constexpr Step SPEAR_END[] {{0, 0, 19}};

// The odd and even tables need equal lengths, 14 entries here and 3 in the endings:
// PlayKiwameHalberd chooses between the arrays with ?:, which doesn't compile for arrays of
// different sizes. Both take 19 frames to the callback, 0.63 seconds.
constexpr Step HALBERD_ODD[] {{0, 0, 6}, {-64.848f}, {-102.72f}, {-17.508f}, {-112.19f}, {-30.763f}, {-102.72f},
                              {-36.444f}, {-89.465f}, {-45.912f}, {-79.997f}, {-55.38f}, {-66.038f}, {-59.247f}};
constexpr Step HALBERD_ODD_END[] {{-64.692f}, {-60.714f}, {0, 0, 7}};
constexpr Step HALBERD_EVEN[] {{0, 0, 6}, {-91.475f}, {-20}, {-100}, {-19.202f}, {-96.589f}, {-42.75f}, {-93.642f},
                               {-51.078f}, {-78.206f}, {-51.271f}, {-66.036f}, {-57.997f}, {-64.692f}};
constexpr Step HALBERD_EVEN_END[] {{-59.741f}, {-61.204f}, {0, 0, 7}};

// These three may differ in length, 19, 18 and 18 steps, because trembleOf wraps each in a span.
// PlayCompanionFinalSlashShake changes entry 1 by index, so a table needs at least two.
constexpr Step TREMBLE_ODD[] {{0, 0}, {1.6f, -7.4f}, {6.2f, 6.7f}, {1.4f, 4.1f}, {-5, -0.5f}, {7.7f, 9}, {5.4f, 3.2f},
                              {-2.3f, -0.1f}, {1.5f, -5.1f}, {-2.6f, -4.4f}, {-10.5f, -6.5f}, {6.9f, 5}, {3.6f, 2.8f},
                              {4.2f, 6.2f}, {-3.5f, 0.9f}, {-8, 9.6f}, {1, 5.4f}, {-1.8f, 4.7f}, {-0.5f, -0.5f}};
constexpr Step TREMBLE_SECOND[] {{0, 0}, {5.6f, 2.7f}, {3, -4.8f}, {-4.3f, -0.5f}, {5, 4.7f}, {-2.1f, 4.5f},
                                 {-4.2f, -0.9f}, {1.2f, 3.6f}, {-4.7f, -4}, {-1.2f, -0.7f}, {-0.1f, 5}, {-1.3f, 4},
                                 {-4.8f, -2}, {-1.3f, -1.8f}, {3.4f, 3.4f}, {0.7f, -2.2f}, {1.1f, 5.7f}, {-4.7f, 2.3f}};
constexpr Step TREMBLE_EVEN[] {{0, 0}, {-0.2f, 1.9f}, {-6, 5.3f}, {-4.7f, 0.8f}, {3.8f, 4.6f}, {-4.8f, -7.6f},
                               {-3.6f, -6}, {-9.8f, -0.8f}, {-9.2f, -7.9f}, {-10.1f, -6.6f}, {3.4f, -9.6f},
                               {-6.4f, -3.7f}, {-7.1f, -1.6f}, {-7.1f, -6.6f}, {5, 3.9f}, {-8.5f, -0.5f}, {0.5f, -3.7f},
                               {-2.2f, 5.9f}};
constexpr Step TREMBLE_END[] {{0, 0}};
constexpr Step FINAL_SLASH_END[] {{0, 0, 10}};

constexpr Step EQUIPMENT[] {{-3, 0, 2}, {122, 0, 12}, {132, 0, 10}, {127, 0, 2}, {137, 0, 8}, {132, 0, 2}, {132, 0, 6},
                            {127, 0, 2}, {132, 0, 6}, {127, 0, 2}, {137, 0, 6}, {129, 0, 2}, {137, 0, 6}, {129, 0, 2},
                            {124, 0, 8}, {-2, 0, 4}, {5, 0, 2}, {0, 0, 2}};
// The callback comes after 14 frames, 0.23 seconds, which is when EQUIPMENT, started together with
// this, reaches 122.
constexpr Step BACKGROUND[] {{-5, 5, 2}, {-3, 3, 2}, {8, 0, 2}, {-1, 0, 2}, {0, 0, 2}, {0, 0, 4}};
constexpr Step BACKGROUND_END[] {{0, 0, 20}, {56, 0, 2}, {26, 0, 2}, {28, 4, 2}, {24, 4, 2}, {24, 0, 2}, {42, 0, 6},
                                 {56, 0, 4}, {0, 0, 2}};
// clang-format on

constexpr float FINAL_SLASH_PUSH = -143;

struct Motion {
    RectTransform& rect;
    float rate;
    Vec2 scale = Vec2::ONE;
    Vec2 rest;
};

Vec2 mirror(bool inIsEnemy) { return {inIsEnemy ? -1.0f : 1.0f, 1}; }

void animAppend(Sequence& ioSequence, const Motion& inMotion, Steps inSteps, DamageShake::Callback inCallback = {},
                Steps inEnd = {})
{
    // Targets count from the place of rest, not from the step before. With rest (0, 0), scale (-1,
    // 1) and rate 60, the step {7.31, -2.11, 2} goes to (-7.31, -2.11) in 0.033 seconds.
    const auto append = [&](Steps steps) {
        for (const Step& step : steps) {
            const Vec2 target = inMotion.rest + Vec2(step.x, step.y) * inMotion.scale;
            ioSequence.Append(Tweens::MoveAnchored(inMotion.rect, target, float(step.frames) / inMotion.rate));
        }
    };
    append(inSteps);
    // An empty std::function throws when it is called, so it is kept out of the sequence.
    if (inCallback)
        ioSequence.AppendCallback(std::move(inCallback));
    append(inEnd);
}

// Neighbours tremble differently.
Steps trembleOf(int inPartyOrder)
{
    // Orders 1 and 3 share the odd table, 2 has its own and 4 takes the even one. The empty span
    // tells both callers to do nothing.
    if (inPartyOrder < 1 || inPartyOrder > BattleData::PARTY_MAX_CHARACTER_NUM)
        return {};
    return inPartyOrder % 2 == 1 ? Steps(TREMBLE_ODD) : inPartyOrder == 2 ? Steps(TREMBLE_SECOND) : Steps(TREMBLE_EVEN);
}

}

void DamageShake::PlayDamageShake(Callback inCallback)
{
    // Handed over as the start handler, the callback comes before the jolt of six frames, 0.2
    // seconds, and not in the middle as with the heavier hits.
    animAppend(*makeSequenceWith(m_damageVoiceGO, std::move(inCallback)), {*m_player1RT, RATE}, HIT);
}

void DamageShake::PlayEnsenAvoid(bool inIsEnemy, Callback inCallback)
{
    const float sign = mirror(inIsEnemy).x;
    // Each Join runs along with the Append before it: the member fades while moving off to 100,
    // goes on to 325 unseen and fades in on its way back. The whole takes 23 + 50 + 29 frames,
    // 2.04 seconds.
    makeSequenceWith(m_avoidSoundGO, {}, std::move(inCallback))
        ->Append(Tweens::MoveAnchoredX(*m_player1RT, sign * -100, 23 / DODGE_RATE)->SetEase(Ease::InQuad))
        ->Join(Tweens::Fade(*m_player1CanvasGroup, 0, 23 / DODGE_RATE)->SetEase(Ease::OutSine))
        ->Append(Tweens::MoveAnchoredX(*m_player1RT, sign * -325, 50 / DODGE_RATE))
        ->Append(Tweens::MoveAnchoredX(*m_player1RT, 0, 29 / DODGE_RATE)->SetEase(Ease::OutQuad))
        ->Join(Tweens::Fade(*m_player1CanvasGroup, 1, 29 / DODGE_RATE));
}

void DamageShake::PlayTwoSword(bool inIsEquipDamage, int inSize, Callback inCallback)
{
    if (!inIsEquipDamage)
        return PlayDamageShake(std::move(inCallback));
    // The two parts run side by side in sequences of their own. Only the background gets the
    // callback, so it comes once.
    shakeEquipment();
    shakeBackground(float(inSize), std::move(inCallback));
}

void DamageShake::shakeEquipment()
{
    // The place of rest is read while the sequence is built, so the rect must lie still at the
    // call, or its momentary offset becomes the place where it settles.
    RectTransform& rect = *m_equipmentContentRT;
    animAppend(*makeSequenceWith(m_damageVoiceGO), {rect, FAST_RATE, Vec2::ONE, rect.AnchoredPosition()}, EQUIPMENT);
}

void DamageShake::shakeBackground(float inSize, Callback inCallback)
{
    // The size stretches only the vertical offsets: with 3, the first step goes to (-5, 15)
    // instead of (-5, 5).
    RectTransform& rect = *m_thumbnailBGRT;
    animAppend(*makeSequence(), {rect, FAST_RATE, {1, inSize}, rect.AnchoredPosition()}, BACKGROUND,
               std::move(inCallback), BACKGROUND_END);
}

void DamageShake::PlayKiwameLarge(Callback inCallback)
{
    // The voice starts 0.2 seconds late, which makeSequenceWith can't do, as it switches its
    // object on at the start. The callback follows at 0.2 + 7 / 30 = 0.43 seconds.
    const Shared<Sequence> sequence = makeSequence();
    sequence->AppendInterval(0.2f)->AppendCallback([this] { m_damageVoiceGO->SetActive(true); });
    sequence->OnComplete([this] { m_damageVoiceGO->SetActive(false); });
    animAppend(*sequence, {*m_player1RT, RATE}, LARGE, std::move(inCallback), LARGE_END);
}

void DamageShake::PlayKiwameSpear(bool inIsEnemy, Callback inCallback)
{
    animAppend(*makeSequenceWith(m_damageVoiceGO), {*m_player1RT, FAST_RATE, mirror(inIsEnemy)}, SPEAR,
               std::move(inCallback), SPEAR_END);
}

void DamageShake::PlayKiwameHalberd(bool inIsEnemy, bool inIsOdd, Callback inCallback)
{
    animAppend(*makeSequenceWith(m_damageVoiceGO), {*m_player1RT, RATE, mirror(inIsEnemy)},
               inIsOdd ? HALBERD_ODD : HALBERD_EVEN, std::move(inCallback),
               inIsOdd ? HALBERD_ODD_END : HALBERD_EVEN_END);
}

void DamageShake::PlayKiwameLongSword(int inPartyOrder, bool inIsEnemy, Callback inCallback)
{
    if (const Steps steps = trembleOf(inPartyOrder); !steps.empty())
        animAppend(*makeSequenceWith(m_damageVoiceGO), {*m_player1RT, RATE, mirror(inIsEnemy)}, steps,
                   std::move(inCallback), TREMBLE_END);
}

// The same trembling, after being thrown back within three frames. Only the throw is mirrored.
void DamageShake::PlayCompanionFinalSlashShake(int inPartyOrder, bool inIsEnemy, Callback inCallback)
{
    const Steps tremble = trembleOf(inPartyOrder);
    if (tremble.empty())
        return;
    const float sign = mirror(inIsEnemy).x;
    // A copy, because the tables are constant. For order 1 on the player's side, x in entries 2 to
    // 4 becomes 6.2 - 47.7 = -41.5, 1.4 - 71.5 = -70.1 and -5 - 143 = -148; for an enemy it is
    // 53.9, 72.9 and 138.
    std::vector<Step> steps(tremble.begin(), tremble.end());
    steps[1].x *= sign;
    for (size_t i = 2; i < steps.size(); ++i)
        steps[i].x += sign * FINAL_SLASH_PUSH / (i == 2 ? 3.0f : i == 3 ? 2.0f : 1.0f);
    // The sign is already in the steps, so no mirror is given here; it would turn the throw round
    // a second time.
    animAppend(*makeSequenceWith(m_damageVoiceGO), {*m_player1RT, RATE}, steps, std::move(inCallback), FINAL_SLASH_END);
}

Shared<Sequence> DamageShake::makeSequence() { return BattleBase::Instance()->Speed().MakeSequence(*this); }

Shared<Sequence> DamageShake::makeSequenceWith(Ref<GameObject> inSound, Callback inOnStart, Callback inOnComplete)
{
    // The handlers run after this function has returned, so they hold copies of what they need.
    const auto switchAndCall = [inSound](bool inIsOn, Callback inThen) {
        return [inSound, inIsOn, inThen] {
            inSound->SetActive(inIsOn);
            if (inThen)
                inThen();
        };
    };
    const Shared<Sequence> sequence = makeSequence();
    sequence->OnStart(switchAndCall(true, std::move(inOnStart)))
        ->OnComplete(switchAndCall(false, std::move(inOnComplete)));
    return sequence;
}

}
