/*
 * Decides from the list of open episodes which eras can be chosen, and adds an event's banner in
 * the second class. The list drives both the locks and the arrows, which jump over closed eras,
 * while names and the last era come from the master table. Choosing the sixth era can start a
 * tutorial, which waits until the event's top is closed. InitializeEventBanner supplies that top
 * and opens it from the banner.
 */
#include "Scripts/Earlier/QuestTop/Eras/QuestTopEpisodeContent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Earlier/QuestTop/Eras/EpisodeThumbnail.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/History/MorvekHistoryManager.h"

namespace Morvek {

VIEW(QuestTopEpisodeContent)
VIEW(EventQuestTopEpisodeContent, m_bannerButton, m_bannerImage, m_durationText)

namespace {
constexpr int STAGE_SIX = 6;
}

void QuestTopEpisodeContent::Initialize(int inEpisodeId, std::vector<SallyApi::REpisode> inEpisodeList)
{
    // Stored before the base starts, because its Initialize asks setThumbnailToggleEnabled about
    // each thumbnail, and that reads this list.
    m_episodeList = std::move(inEpisodeList);
    AbstractEpisodeContent::Initialize(inEpisodeId);
    UpdateEpisodeObservable().Subscribe(*this, [this](int episodeId) {
        if (episodeId == STAGE_SIX && !Tutorial::IsComplete(Tutorial::TUTORIAL_STAGE_6_SELECT))
            playStageSixTutorial(DestroyToken()).Forget();
    });
}

// The event's top has a fox of its own.
Task<> QuestTopEpisodeContent::playStageSixTutorial(CancellationToken inToken)
{
    // Without an event there is no top to wait for and the fox speaks at once. The top is looked
    // at anew each time, so it may also be set after the wait has begun.
    co_await WaitUntil([this] { return !m_eventTop || !m_eventTop->IsActiveSelf(); }, inToken);
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::FromTutorialTexts("questtop_2_1"), inToken);
}

int QuestTopEpisodeContent::m_maxEpisodeId() const { return EpisodeMasterTable::GetLastEpisodeId(); }

int QuestTopEpisodeContent::getPrevEpisodeId() const
{
    // The nearest open era below the selected one, whatever the order of the list. With 1, 2 and 5
    // open and 5 selected, this gives 2, not 4. If there is none, it is 1.
    int before = 1;
    for (const SallyApi::REpisode& open : m_episodeList) {
        if (open.episode_id < selected())
            before = std::max(before, open.episode_id);
    }
    return before;
}

int QuestTopEpisodeContent::getNextEpisodeId() const
{
    // The nearest open era above, starting from the highest that is open. With 1, 3 and 4 open and
    // 1 selected, 4 is lowered to 3. On the last era it stays there.
    int after = m_maxSelectEpisodeId;
    for (const SallyApi::REpisode& open : m_episodeList) {
        if (open.episode_id > selected())
            after = std::min(after, open.episode_id);
    }
    return after;
}

std::string QuestTopEpisodeContent::getEpisodeName(int inEpisodeId) const
{
    const EpisodeMaster* const era = EpisodeMasterTable::GetData(inEpisodeId);
    // An id the table doesn't know gets an empty name instead of reading through null.
    return era ? std::string(era->Name) : std::string();
}

std::string QuestTopEpisodeContent::getEpisodeNameShort(int inEpisodeId) const
{
    return MorvekSpecifics::TextCutOutMemoryOf(getEpisodeName(inEpisodeId));
}

void QuestTopEpisodeContent::setThumbnailToggleEnabled(EpisodeThumbnail& ioThumbnail) const
{
    ioThumbnail.SetUnlocked(Contains(m_episodeList, ioThumbnail.EpisodeId, &SallyApi::REpisode::episode_id));
}

void EventQuestTopEpisodeContent::SetAssetLoad(std::vector<Asset>& ioAssetList, int inMaxEpisodeId)
{
    // The thumbnails are queued first, then the banner in the current language, whose code takes
    // the place of ##.
    QuestTopEpisodeContent::SetAssetLoad(ioAssetList, inMaxEpisodeId);
    const std::string banner = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage("FontSprite/##/Banner");
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath(banner, AssetPathUtil::TypeEnum::png),
                             [this](Sprite* sprite) { m_bannerImage->SetSprite(sprite); });
}

void EventQuestTopEpisodeContent::InitializeEventBanner(GameObject& inEventTop)
{
    m_eventTop = &inEventTop;
    answer(m_bannerButton, [this] {
        m_eventTop->SetActive(true);
        // Registers the way back, so that going back closes the event's top. It holds the top
        // alone and not this object.
        MorvekHistoryManager::PushAction([top = m_eventTop] { top->SetActive(false); });
    });
    const std::string_view duration = MiniBannerMasterTable::GetDurationText();
    // Without a text the duration's object is left as the view has it.
    if (duration.empty())
        return;
    m_durationText->GetGameObject().SetActive(true);
    m_durationText->SetText(duration);
}

}
