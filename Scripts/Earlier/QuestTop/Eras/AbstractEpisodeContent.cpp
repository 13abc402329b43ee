/*
 * Builds the strip of eras and keeps its selection, arrows, title and scroll position in step.
 * SetAssetLoad queues the prefab and the pictures, and each loaded picture adds a thumbnail;
 * Initialize may only follow when all of them are there. A tap on a thumbnail and a press on an
 * arrow both go through updateEpisode, which sets the observable era, and its change makes
 * showEpisode redraw the rest. Subclasses supply the names, the range and the locks.
 */
#include "Scripts/Earlier/QuestTop/Eras/AbstractEpisodeContent.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Earlier/QuestTop/Eras/EpisodeThumbnail.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AbstractEpisodeContent, m_episodeThumbnailToggleGroup, m_episodeNameText, m_returnButton, m_thumbnailPrevButton,
     m_thumbnailNextButton, m_thumbnailPrevArrowImage, m_thumbnailNextArrowImage, m_scrollRect)

namespace {

constexpr float SCROLL_DURATION = 0.1f;
constexpr Color ACTIVE_COLOR = Color::WHITE;
constexpr Color DEACTIVE_COLOR {95 / 255.f, 95 / 255.f, 95 / 255.f, 1};

}

void AbstractEpisodeContent::SetAssetLoad(std::vector<Asset>& ioAssetList, int inMaxEpisodeId)
{
    using Type = AssetPathUtil::TypeEnum;
    m_maxSelectEpisodeId = inMaxEpisodeId;
    // The prefab has to be loaded before the first picture arrives, since addThumbnail makes its
    // copy from it.
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleCommonPath("Quest/EpisodeThumbnail", Type::prefab),
                             m_thumbnailPrefab);
    // Runs over all eras shown, locked ones too. The highest open one only limits how far the
    // arrows go.
    for (int id = 1; id <= m_maxEpisodeId(); ++id)
        ioAssetList.emplace_back(
            AssetPathUtil::GetAssetbundleIconPath(Format("Field/Past/EpisodeThum{}", id), Type::png),
            [this, id](Object* picture) { addThumbnail(id, picture); });
}

void AbstractEpisodeContent::addThumbnail(int inEpisodeId, Object* inPicture)
{
    auto& thumbnail = *ObjectUtil::InstantiatePrefabToObject<EpisodeThumbnail>(
        *m_thumbnailPrefab, m_episodeThumbnailToggleGroup->GetGameObject());
    thumbnail.Initialize(inEpisodeId, dynamic_cast<Sprite*>(inPicture), getEpisodeNameShort(inEpisodeId),
                         *m_episodeThumbnailToggleGroup);
    // scrollThumbnail finds era n at index n - 1, so the pictures must arrive in order of their
    // ids and without gaps.
    m_episodeThumbnailList.push_back(&thumbnail);
}

void AbstractEpisodeContent::Initialize(int inEpisodeId)
{
    for (const Ref<EpisodeThumbnail>& thumbnail : m_episodeThumbnailList) {
        setThumbnailToggleEnabled(*thumbnail);
        // A change of era also switches the old toggle off; only the one that goes on counts.
        answer(thumbnail->GetToggle().Changed(), [this, id = thumbnail->EpisodeId](bool isOn) {
            if (isOn)
                updateEpisode(id);
        });
    }
    updateEpisode(inEpisodeId);
    // The sizes compared next are right only after the layout has been computed with all
    // thumbnails in it.
    Layout::RebuildNow(m_scrollRect->GetGameObject());
    // A strip that fits needs no scrolling. showEpisode leaves it alone then, which also keeps
    // scrollThumbnail from dividing by a hidden width of zero.
    m_scrollRect->SetEnabled(m_scrollRect->Content().Size().x > m_scrollRect->Viewport().Size().x);
    // The first era is shown without a glide. Changes are listened to only afterwards, so the
    // choice made above doesn't start one.
    showEpisode(0);
    answer(m_updateEpisode.Changes(), [this] { showEpisode(SCROLL_DURATION); });

    answer(m_thumbnailPrevButton, [this] { updateEpisode(getPrevEpisodeId()); });
    answer(m_thumbnailNextButton, [this] { updateEpisode(getNextEpisodeId()); });
    answer(m_returnButton, &AbstractEpisodeContent::goHome);
}

void AbstractEpisodeContent::updateEpisode(int inEpisodeId)
{
    // An era without a thumbnail is ignored, and the selection stays as it was.
    const auto thumbnail = Find(m_episodeThumbnailList, inEpisodeId, &EpisodeThumbnail::EpisodeId);
    if (!thumbnail)
        return;
    m_updateEpisode.Set(inEpisodeId); // first, since the toggle asks for this again
    (*thumbnail)->GetToggle().SetOn(true);
}

void AbstractEpisodeContent::showEpisode(float inScrollSeconds)
{
    m_episodeNameText->SetText(getEpisodeName(selected()));
    const auto showArrow = [](const Ref<Button>& button, const Ref<Image>& arrow, bool isUsable) {
        button->SetInteractable(isUsable);
        arrow->SetColor(isUsable ? ACTIVE_COLOR : DEACTIVE_COLOR);
    };
    showArrow(m_thumbnailPrevButton, m_thumbnailPrevArrowImage, selected() > 1);
    showArrow(m_thumbnailNextButton, m_thumbnailNextArrowImage, selected() < m_maxSelectEpisodeId);
    if (m_scrollRect->IsEnabled())
        scrollThumbnail(inScrollSeconds);
}

// Only as far as it takes to see the selected one wholly.
void AbstractEpisodeContent::scrollThumbnail(float inSeconds)
{
    const RectTransform& content = m_scrollRect->Content();
    const RectTransform& thumbnail = m_episodeThumbnailList.at(size_t(selected() - 1))->GetRectTransform();
    const float room = m_scrollRect->Viewport().Size().x, hidden = content.Size().x - room;
    // Measured from the content's left edge, wherever its pivot lies, so that it can be compared
    // with seenFrom.
    const float left = content.PointFromWorld(thumbnail.WorldCorners()[0]).x - content.GetRect().x;
    const float right = left + thumbnail.Size().x;
    const float seenFrom = m_scrollRect->NormalizedPosition().x * hidden;
    if (left >= seenFrom && right <= seenFrom + room)
        return;
    // Brings the nearer edge into view. With 300 of 1000 visible, 700 are hidden; from position 0,
    // a thumbnail from 400 to 500 needs (500 - 300) / 700, about 0.29. Clamping keeps edges that
    // stick out within the strip.
    const float part = std::clamp((left < seenFrom ? left : right - room) / hidden, 0.f, 1.f);
    if (inSeconds == 0)
        return m_scrollRect->SetHorizontalPosition(part);
    // The tween holds the view itself, so its functions don't need this object.
    const Ref<ScrollView> view = m_scrollRect;
    Tweens::To<float>([view] { return view->NormalizedPosition().x; },
                      [view](float position) { view->SetHorizontalPosition(position); }, part, inSeconds)
        ->SetTarget(view);
}

void AbstractEpisodeContent::goHome()
{
    // A second press while the scene is loading must not load it again.
    if (std::exchange(m_isLeaving, true))
        return;
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

}
