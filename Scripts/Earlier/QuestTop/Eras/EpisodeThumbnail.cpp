/*
 * Fills one era's thumbnail with its number, name and picture, and joins it to the strip's toggle
 * group.
 */
#include "Scripts/Earlier/QuestTop/Eras/EpisodeThumbnail.h"

#include "Engine/Graphics/Material.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Numerals.h"

namespace Morvek {

VIEW(EpisodeThumbnail, m_episodeIdGO, m_episodeIdText, m_nameText, m_toggle, m_pictureImage)

void EpisodeThumbnail::Initialize(int inEpisodeId, Ref<Sprite> inPicture, const std::string& inName,
                                  ToggleGroup& inGroup, bool inIsLimited)
{
    EpisodeId = inEpisodeId;
    m_pictureImage->SetSprite(inPicture);
    m_episodeIdText->SetText(NumeralText(inEpisodeId));
    m_nameText->SetText(inName);
    m_episodeIdGO->SetActive(!inIsLimited);
    m_nameText->GetGameObject().SetActive(!inIsLimited);

    m_toggle->SetGroup(&inGroup);
    // Asked after joining, so exactly the first thumbnail of an empty group turns itself on.
    if (!inGroup.Active())
        m_toggle->SetOn(true);
}

Toggle& EpisodeThumbnail::GetToggle() const { return *m_toggle; }

void EpisodeThumbnail::SetUnlocked(bool inIsUnlocked)
{
    m_toggle->SetInteractable(inIsUnlocked);
    // Without its own material the picture is drawn in its normal colours. A locked era keeps the
    // one from the view.
    if (inIsUnlocked)
        m_pictureImage->SetMaterial(nullptr); // the view's makes it grey
}

}
