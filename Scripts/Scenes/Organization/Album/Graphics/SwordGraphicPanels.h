#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

class CardSetupHelper;

// A page of the pager of a sword's graphics. It is empty until both its assets have come.
class AbstractSwordGraphic : public Component {
    COMPONENT(AbstractSwordGraphic, Component)
protected:
    void load(Shared<AsyncAssetLoadController> inLoader, std::string inFirstPath, std::string inSecondPath);
    virtual void show(Object& inFirst, Object& inSecond) = 0;
    void update() override;

private:
    Ref<CanvasGroup> m_canvasGroup;
    Subscription m_disposable;
};

class SwordGraphicCard final : public AbstractSwordGraphic {
    COMPONENT(SwordGraphicCard, AbstractSwordGraphic)
public:
    void LoadAndShow(int inSwordId, Shared<AsyncAssetLoadController> inLoader);

private:
    void show(Object& inName, Object& inPicture) override;

    Ref<CardSetupHelper> m_cardSetupHelper;
    int m_swordId = 0;
};

// A pose, in the template that places it for this sword.
class AbstractSwordGraphicPortrait : public AbstractSwordGraphic {
    COMPONENT(AbstractSwordGraphicPortrait, AbstractSwordGraphic)
public:
    void LoadAndShow(int inSwordId, SwordPortraitType inType, Shared<AsyncAssetLoadController> inLoader);

protected:
    virtual const char* templateName(SwordPortraitType inType) const = 0;

private:
    void show(Object& inTemplate, Object& inPicture) override;

    Ref<GameObject> m_graphicRoot;
};

class SwordGraphicPortraitFullBody final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitFullBody, AbstractSwordGraphicPortrait)
private:
    const char* templateName(SwordPortraitType inType) const override
    {
        return AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_FULLBODY.at(size_t(inType));
    }
};

class SwordGraphicPortraitUpperBody final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitUpperBody, AbstractSwordGraphicPortrait)
private:
    const char* templateName(SwordPortraitType inType) const override
    {
        return AlbumConstants::SWORDGRAPHIC_FILENAME_PREFAB_UPPERBODY.at(size_t(inType));
    }
};

}
