/*
 * Computes how full a sword's gauges are, as fractions, and runs the coroutines that move them.
 * Both coroutines reach a settled end state when cancelled too, so callers needn't tidy up the
 * gauge or effect.
 */
#include "Scripts/Common/SwordCells/SwordGauges.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Time.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

float SwordGauges::OfLevel(const SwordBaseData& inSword, const SwordMaster& inMaster)
{
    if (inSword.Level < 1)
        return 0;
    // Checked before the table is read, because the last level has no next one to measure against.
    if (inSword.Level >= SwordLevelMasterTable::GetMaxLevel(inMaster.GrowType))
        return 1;
    const int64_t begin = SwordLevelMasterTable::GetExp(inSword.Level, inMaster.GrowType);
    const int64_t end = SwordLevelMasterTable::GetExp(inSword.Level + 1, inMaster.GrowType);
    // If a level begins at 300 and the next at 500, a sword with 350 has 50 of 200, a gauge of
    // 0.25.
    return Part(float(inSword.Exp - begin), float(end - begin));
}

float SwordGauges::OfFalroLevel(const SwordBaseData& inSword, const SwordMaster& inMaster)
{
    if (inSword.FalroLevel < 1)
        return 0;
    if (inSword.FalroLevel >= inMaster.MaxFalroLevel)
        return 1;
    const auto [begin, end] = SwordFalroLevelMasterTable::GetExpInterval(inSword.FalroLevel, inMaster.FalroGrowType);
    return Part(float(inSword.FalroExp - begin), float(end - begin));
}

Task<> SwordGauges::Recover(std::function<void(float)> inShow, float inBefore, float inAfter, float inDelay,
                            CancellationToken inToken)
{
    // Set up before the first wait, so a cancellation during the delay also ends on inAfter.
    const Finally settle([&] { inShow(inAfter); });
    inShow(inBefore);
    if (inDelay > 0)
        co_await Delay(inDelay, inToken);
    for (float seconds = 0; seconds <= RECOVER_SECONDS;) {
        co_await NextFrame(inToken);
        seconds += Time::Delta();
        // The cap keeps a late frame from overshooting: at 0.53 seconds the part is 1, not 1.06.
        inShow(std::lerp(inBefore, inAfter, std::min(seconds / RECOVER_SECONDS, 1.f)));
    }
}

Task<> SwordGauges::PlayEffect(Ref<OneShotAnimator> inEffect, CancellationToken inToken)
{
    inEffect->SetActive(true);
    const bool isCancelled = co_await EndsCancelled(inEffect->Play(inToken));
    // The effect may have been destroyed during the wait, hence the new check. The cancellation is
    // held back until the effect is settled, then thrown on to the caller.
    if (inEffect && isCancelled)
        inEffect->Skip();
    if (inEffect)
        inEffect->SetActive(false);
    if (isCancelled)
        throw Cancelled();
}

}
