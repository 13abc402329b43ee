/*
 * Turns experience gains into one running sequence of tweens. Each row that can gain joins with a
 * tween that works out its level progress from the points and hands it to the callback. The
 * sequence stays in m_countSequence between calls, so CompleteCounter can end what StartCounter
 * began.
 */
#include "Scripts/Player/Swords/ExperienceCalculator.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"
#include "Scripts/Player/Sortie/RunningBattle.h"

namespace Morvek {

namespace {

void followBattleSpeed(Object& inOwner, const Shared<Sequence>& inSequence)
{
    PlayerData::Current().BattleSetting->Speed.Subscribe(
        inOwner, [inSequence](float speed) { inSequence->SetTimeScale(speed); });
}

Shared<Tween> countOne(size_t inRow, const ExperienceData& inData, const ExperienceCalculator::OnUpdate& inOnUpdate)
{
    // Captures copies of the data and the callback, so the caller's list may go while the count
    // runs. level holds the level last shown: 4, 4, 5 reports a level-up once, at 5.
    const auto show = [=, level = LevelProgress::Of(inData.SwordId, inData.StartExp).level](int64_t exp) mutable {
        const LevelProgress progress = LevelProgress::Of(inData.SwordId, exp);
        inOnUpdate(inRow, progress, std::exchange(level, progress.level) < progress.level);
    };
    // 600 points take 5 seconds and 60 take half a second, so rows joined side by side run at an
    // equal pace.
    return Tweens::To<int64_t>([start = inData.StartExp] { return start; }, show, inData.StartExp + inData.GetExp,
                               float(inData.GetExp) / ExperienceCalculator::COUNTER_DURATION);
}

}

Task<> ExperienceCalculator::StartCounter(Object& inOwner, std::span<const ExperienceData> inList,
                                          const OnUpdate& inOnUpdate, CancellationToken inToken)
{
    for (size_t row = 0; row < inList.size(); ++row) {
        const ExperienceData& data = inList[row];
        if (data.SwordId == 0 || data.GetExp <= 0 || LevelProgress::Of(data.SwordId, data.StartExp).isMax)
            continue;
        if (!m_countSequence || !m_countSequence->IsActive()) {
            m_countSequence = Tweens::MakeSequence();
            m_countSequence->SetTarget(&inOwner);
            if (RunningBattle::Instance())
                followBattleSpeed(inOwner, m_countSequence);
        }
        m_countSequence->Join(countOne(row, data, inOnUpdate));
    }
    return m_countSequence ? m_countSequence->Wait(std::move(inToken)) : Task<>();
}

void ExperienceCalculator::CompleteCounter()
{
    // The member is emptied before Complete runs; the local keeps the sequence alive until that is
    // done.
    if (const Shared<Sequence> sequence = std::exchange(m_countSequence, nullptr); sequence && sequence->IsActive())
        sequence->Complete();
}

}
