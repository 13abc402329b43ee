#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

// The map that a popup tells of.
struct FieldPopupArguments : AbstractPopupArguments {
    FieldPopupArguments(int inEpisodeId, int inFieldId) : EpisodeId(inEpisodeId), FieldId(inFieldId) { }

    const int EpisodeId;
    const int FieldId;
};

// Its era and its name, each behind its number. View: UI/Sortie/FieldHeading.
class FieldHeading final : public Component {
    COMPONENT(FieldHeading, Component)
public:
    void SetEpisode(int inEpisodeId, std::string_view inName);
    void SetField(int inFieldId, std::string_view inName);

private:
    Ref<Text> m_episodeIdText;
    Ref<Text> m_episodeNameText;
    Ref<Text> m_fieldIdText;
    Ref<Text> m_fieldNameText;
};

}
