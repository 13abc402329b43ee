/*
 * Shows what a search has brought: the background comes in, the lines of text follow one another,
 * and a title and a fade are added according to the ending. Loading and playing both read that
 * ending from the reward data, which therefore must be set before either runs. The clear sound
 * also serves as a flag, since the title waits for a tap or the end of the sound only while one is
 * held.
 */
#include "Scripts/Events/Edo/QuestMapRewardEdo.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestMapRewardEdo)

using Ending = QuestMapRewardEdoData::ReturnTypeEnum;

const QuestMapRewardEdoData& QuestMapRewardEdo::data() const
{
    return dynamic_cast<QuestMapRewardEdoData&>(*m_rewardData);
}

void QuestMapRewardEdo::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(Titles::CLEAR_SE_PATH), m_clearSE);
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleBattleBackgroundPath(data().BgId),
                             [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
    if (data().ReturnType != Ending::None)
        setTitleAssetLoad(ioAssetList,
                          data().ReturnType == Ending::GoHome ? Titles::GO_HOME_PATH : Titles::SURVEY_DONE_PATH);
}

// The way home is silent.
Task<> QuestMapRewardEdo::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await startBgIn(true, linked.Token());
    if (data().UpdatePartyInfoCallback)
        data().UpdatePartyInfoCallback();
    // Must happen before the title plays, because playFinishTelop takes a null sound as the order
    // to go on after a short delay.
    if (data().ReturnType == Ending::GoHome)
        m_clearSE = nullptr;
    if (data().ReturnType == Ending::GoHome && data().IsPlayTelop)
        co_await playFinishTelop(linked.Token());
    co_await playLines(linked.Token());
    if (data().ReturnType == Ending::Survey) {
        co_await fadeOutRewardItemInfo(linked.Token());
        co_await playFinishTelop(linked.Token());
    }
    if (data().IsFadeHideTelop)
        co_await fadeHideEffect(linked.Token());
}

Task<> QuestMapRewardEdo::playLines(CancellationToken inToken)
{
    const int count = int(data().RewardItemDataList.size());
    for (int line = 0; line < count; ++line) {
        {
            const InputLock lock;
            co_await setTextBoxContents([this, line] { setItemTextBox(line); },
                                        data().ReturnType == Ending::GoHome ? WAITTIME_COMMON : WAITTIME_FAST, inToken);
        }
        // With three lines, the first two go on at a tap or when the time is up, and the third
        // needs a tap. An empty list waits for nothing.
        co_await (line + 1 < count ? waitForOnClickOrTime(WAITTIME_COMMON, inToken) : waitForOnClick(inToken));
    }
}

Task<> QuestMapRewardEdo::playFinishTelop(CancellationToken inToken)
{
    co_await startCutInClearText(inToken);
    if (!m_clearSE)
        co_return co_await Delay(1, inToken);
    CancellationSource waiting {inToken};
    // Whichever ends first, the other wait is cancelled so that it does not linger. The last check
    // passes an outer cancellation on to the caller instead of treating it as a tap.
    co_await WhenAny({waitForOnClick(waiting.Token()), MorvekSoundManager::WaitUntilStoppedAllSe(waiting.Token())});
    waiting.Cancel();
    inToken.ThrowIfCancelled();
}

}
