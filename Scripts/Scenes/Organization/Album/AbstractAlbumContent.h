/*
 * Gives the album's contents their common ground: the scene view, the album header and one
 * AlbumData, all reached through a single shared parameter. A filter or order set by one content
 * is therefore seen by the other.
 */
#pragma once

#include "Scripts/Scenes/Organization/Album/Data/AlbumData.h"
#include "Scripts/Scenes/Organization/Album/OrganizationAlbumHeaderView.h"
#include "Scripts/Scenes/Organization/OrganizationSceneView.h"
#include "Scripts/Widgets/Panels/UIContentController.h"

namespace Morvek {

// What the card list and the sword's page share.
struct AlbumContentInitParam final : IUIContentInitParam {
    AlbumContentInitParam(Ref<OrganizationSceneView> inSceneView, Ref<OrganizationAlbumHeaderView> inHeaderView)
        : SceneView(inSceneView), AlbumHeaderView(inHeaderView)
    {
    }

    const Ref<OrganizationSceneView> SceneView;
    const Ref<OrganizationAlbumHeaderView> AlbumHeaderView;
    // Null until then, so album() must not be called earlier: it dereferences this without a
    // check.
    std::unique_ptr<Morvek::AlbumData> AlbumData; // from the album's first showing on
};

class AbstractAlbumContent : public AbstractUIContent<AlbumContentInitParam> {
public:
    // The numbering starts at -1 so that the first real content has index 0 and SwordDesc 1.
    enum ContentIndex { NoContent = -1, SwordCardList, SwordDesc };

protected:
    OrganizationSceneView& sceneView() const { return *m_param->SceneView; }
    OrganizationAlbumHeaderView& albumHeader() const { return *m_param->AlbumHeaderView; }
    AlbumData& album() const { return *m_param->AlbumData; }

private:
    void initialize(AlbumContentInitParam& ioInitParam) final { m_param = &ioInitParam; }

    // Const here, yet album() can hand out data that may be changed, since constness does not pass
    // through the unique_ptr.
    Shared<const AlbumContentInitParam> m_param;
};

class AlbumContentController final : public AbstractUIContentController<AbstractAlbumContent, AlbumContentInitParam> {
    COMPONENT(AlbumContentController, UIContentController)
};

}
