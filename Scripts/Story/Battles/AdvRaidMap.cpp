/*
 * Sends map pieces along their paths on start, and fills in a floor's name on awake. The two
 * components share no state.
 */
#include "Scripts/Story/Battles/AdvRaidMap.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Maps/LayerMasterTable.h"
#include "Scripts/Widgets/Animation/TweenPath.h"

namespace Morvek {

VIEW(AdvRaidMapAnimation, m_tweenSettingsList, m_startDelayTime, m_easyTypeEnum)
VIEW(AdvRaidMapTitle, m_titleText, m_episodeId, m_fieldId, m_layerId)

// The tweens end with their pieces, also while they still wait.
void AdvRaidMapAnimation::start()
{
    for (const TweenSettings& piece : m_tweenSettingsList) {
        // The points are read once, as local positions, so moving them later doesn't bend a
        // running tween.
        std::vector<Vec3> points;
        for (const Ref<RectTransform>& point : piece.Path->path)
            points.push_back(point->LocalPosition());
        Tweens::Path(*piece.Trans, std::move(points), piece.AnimationTime, false)
            ->SetEase(m_easyTypeEnum)
            ->SetDelay(std::max(m_startDelayTime, 0.f));
    }
}

void AdvRaidMapTitle::awake()
{
    // If the table has no such floor, the title keeps the text it was laid out with.
    if (const LayerMaster* const layer = LayerMasterTable::GetData(m_episodeId, m_fieldId, m_layerId))
        m_titleText->SetText(layer->Name);
}

}
