/*
 * Copies the server's reply for a begun or resumed sortie into the sortie's record.
 */
#include "Scripts/Scenes/Events/EventSallyData.h"

#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

void EventSallyData::SetSallyParams(int inFieldId, const SallyEventSallyApi& inSallyApi)
{
    setProgress(EpisodeId, inFieldId, inSallyApi.select_event_layer_num, inSallyApi.history);
    // Appends to Scene, so it counts on a fresh record, such as EventKind::MakeArguments makes.
    for (const ControllerSally::RScene& scene : inSallyApi.scene)
        Scene.push_back(scene.scene_id);
    SceneAlbum = inSallyApi.scene_album;
    Info = inSallyApi.info;
}

void EventSallyData::SetSallyParams(int inFieldId, const SallyEventResumeApi& inResumeApi)
{
    setProgress(EpisodeId, inFieldId, inResumeApi.layer_num, inResumeApi.history);
}

}
