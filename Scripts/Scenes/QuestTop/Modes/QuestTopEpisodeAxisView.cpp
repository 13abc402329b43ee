/*
 * Shows an era's number at the crossing of the axes and fades it in and out through its animator.
 * The number stands in a small and a big text, which must always agree, so SetEpisodeText writes
 * both.
 */
#include "Scripts/Scenes/QuestTop/Modes/QuestTopEpisodeAxisView.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Localization/Numerals.h"

namespace Morvek {

VIEW(QuestTopEpisodeAxisView, m_episodeSmallText, m_episodeBigText, m_mainAnimator)

void QuestTopEpisodeAxisView::SetEpisodeText(int inEpisodeId)
{
    m_episodeSmallText->SetText(NumeralText(inEpisodeId));
    m_episodeBigText->SetText(NumeralText(inEpisodeId));
}

Task<> QuestTopEpisodeAxisView::ShowAnimation(CancellationToken inToken) { return m_mainAnimator->Show(inToken); }

Task<> QuestTopEpisodeAxisView::HideAnimation(bool inIsSkip, CancellationToken inToken)
{
    return inIsSkip ? m_mainAnimator->HideWithSkip(inToken) : m_mainAnimator->Hide(inToken);
}

Vec2 QuestTopEpisodeAxisView::GetAxisPosition() const
{
    // The place of the small text's parent, not of this component, is what the axes are steered
    // to.
    return m_episodeSmallText->GetGameObject().Parent()->GetRectTransform().AnchoredPosition();
}

}
