#pragma once

#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Scenes/Organization/OrganizationSceneView.h"
#include "Scripts/Widgets/Panels/UIContentController.h"

namespace Morvek {

// What the four contents of the record book share: the one reply that fills them all, and the frame around them.
struct OrganizationContentInitParam final : IUIContentInitParam {
    OrganizationContentInitParam(OrganizationIndexApi inIndexApiResponse, Ref<OrganizationSceneView> inSceneView)
        : IndexApiResponse(std::move(inIndexApiResponse)), SceneView(inSceneView)
    {
    }

    const OrganizationIndexApi IndexApiResponse;
    const Ref<OrganizationSceneView> SceneView;
};

// One tab of the record book. Each sets the header's title when it is shown.
class AbstractOrganizationContent : public AbstractUIContent<OrganizationContentInitParam> {
protected:
    const OrganizationIndexApi& indexApiResponse() const { return m_param->IndexApiResponse; }
    OrganizationSceneView& sceneView() const { return *m_param->SceneView; }
    // None when the parameter of an activation is of another kind, or there is none.
    template<class T>
    static const T* contentArguments(const std::any& inParam)
    {
        const auto* const given = std::any_cast<Shared<OrganizationSceneArguments::AbstractContentArguments>>(&inParam);
        return given ? dynamic_cast<const T*>(given->Get()) : nullptr;
    }

private:
    void initialize(OrganizationContentInitParam& ioInitParam) final { m_param = &ioInitParam; }

    Shared<const OrganizationContentInitParam> m_param;
};

class OrganizationContentController final
    : public AbstractUIContentController<AbstractOrganizationContent, OrganizationContentInitParam> {
    COMPONENT(OrganizationContentController, UIContentController)
};

}
